namespace VelModule.HotKeyView;

/// <summary>Brings keys of its own.</summary>
public interface IHotKeyOwner
{
    IEnumerable<HotKeyBinding> HotKeys { get; }
}
