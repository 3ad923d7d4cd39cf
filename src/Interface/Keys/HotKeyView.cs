using Custom;
using VelModule.Core;

namespace VelModule.HotKeyView;

/// <summary>
/// Hears the keys that do something. Of several that fit only those with the most held keys count: Ctrl+Z isn't Z. While the
/// player writes into a field only keys with Ctrl count that the field has no use for, and few do anything behind a popup.
/// </summary>
public sealed class HotKeyView : SingletonComponent<HotKeyView>
{
    private readonly List<(IHotKeyOwner Owner, HotKeyBinding Binding)> _registries = [];
    private readonly HeldKeys _keys = new();

    public IReadOnlyList<(IHotKeyOwner Owner, HotKeyBinding Binding)> KeyRegistries => _registries;

    public void AddKeyRegistry(IHotKeyOwner owner, HotKeyBinding binding) => _registries.Add((owner, binding));

    public void RemoveKeyRegistry(IHotKeyOwner owner) => _registries.RemoveAll(registry => registry.Owner == owner);

    protected override void OnUpdate()
    {
        if (_registries.Count == 0) return;
        var (isBarred, isWriting) = (Barriers.Current.AnyClosed, ChosenField.IsWriting);
        var fitting = _registries.FindAll(registry =>
            (!isBarred || registry.Binding.IsForPopups) && registry.Binding.KeyCode != Key.None && registry.Binding.SubKeyCodes.All(IsHeld));
        var most = fitting.Count == 0 ? 0 : fitting.Max(registry => registry.Binding.SubKeyCodes.Count);
        foreach (var (_, binding) in fitting)
            if (binding.SubKeyCodes.Count == most && Ticks(binding) && (!isWriting || IsFreeInFields(binding))) binding.Method();
    }

    private bool Ticks(HotKeyBinding binding) => binding.Repeats ? _keys.Ticks(World, binding.KeyCode) : World.Input.WasPressed(binding.KeyCode);

    private static bool IsFreeInFields(HotKeyBinding binding) => binding.SubKeyCodes.Contains(Key.LeftControl) && !TextField.NeedsWithControl(binding.KeyCode);

    private bool IsHeld(Key key) => key switch
    {
        Key.LeftControl => World.Input.HadControl,
        Key.LeftShift => IsAnyHeld(Key.LeftShift, Key.RightShift),
        Key.LeftAlt => IsAnyHeld(Key.LeftAlt, Key.RightAlt),
        _ => World.Input.IsHeld(key),
    };

    private bool IsAnyHeld(params ReadOnlySpan<Key> keys)
    {
        foreach (var key in keys)
            if (World.Input.IsHeld(key) || World.Input.WasReleased(key)) return true; // a quick hand lets go of both in one frame
        return false;
    }
}
