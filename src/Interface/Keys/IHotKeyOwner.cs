namespace VelModule.HotKeyView;

public interface IHotKeyOwner
{
    IEnumerable<HotKeyBinding> HotKeys { get; }
}
