using Custom;
using VelModule.Core;

namespace VelModule.HotKeyView;

/// <summary>
/// Runs the actions of hot keys. If several match, only those with the most held keys run, so
/// Ctrl+Z doesn't trigger Z. While the player is typing, only shortcuts with Ctrl work that text
/// fields don't use. While a popup is open, only shortcuts for popups work.
/// </summary>
public sealed class HotKeyView : SingletonComponent<HotKeyView>
{
    private readonly List<(IHotKeyOwner Owner, HotKeyBinding Binding)> _registries = [];
    private readonly KeyRepeat _keys = new();

    public IReadOnlyList<(IHotKeyOwner Owner, HotKeyBinding Binding)> KeyRegistries => _registries;

    public void AddKeyRegistry(IHotKeyOwner owner, HotKeyBinding binding) => _registries.Add((owner, binding));

    public void RemoveKeyRegistry(IHotKeyOwner owner) => _registries.RemoveAll(registry => registry.Owner == owner);

    protected override void OnUpdate()
    {
        if (_registries.Count == 0) return;
        var (isBlocked, isTyping) = (Barriers.Current.AnyClosed, FocusedField.IsTyping);
        var candidates = _registries.FindAll(registry =>
            (!isBlocked || registry.Binding.IsForPopups) && registry.Binding.KeyCode != Key.None && registry.Binding.SubKeyCodes.All(IsHeld));
        var mostHeldKeys = candidates.Count == 0 ? 0 : candidates.Max(registry => registry.Binding.SubKeyCodes.Count);
        foreach (var (_, binding) in candidates)
            if (binding.SubKeyCodes.Count == mostHeldKeys && IsTriggered(binding) && (!isTyping || WorksWhileTyping(binding))) binding.Method();
    }

    private bool IsTriggered(HotKeyBinding binding) =>
        binding.Repeats ? _keys.IsPressedOrRepeated(World, binding.KeyCode) : World.Input.WasPressed(binding.KeyCode);

    private static bool WorksWhileTyping(HotKeyBinding binding) =>
        binding.SubKeyCodes.Contains(Key.LeftControl) && !TextField.NeedsWithControl(binding.KeyCode);

    private bool IsHeld(Key key) => key switch
    {
        Key.LeftControl => World.Input.HadControl,
        Key.LeftShift => IsAnyHeld(Key.LeftShift, Key.RightShift),
        Key.LeftAlt => IsAnyHeld(Key.LeftAlt, Key.RightAlt),
        _ => World.Input.IsHeld(key),
    };

    private bool IsAnyHeld(params ReadOnlySpan<Key> keys)
    {
        // Keys released in this frame also count as held, because a quick press can begin and end in the same frame.
        foreach (var key in keys)
            if (World.Input.IsHeld(key) || World.Input.WasReleased(key)) return true;
        return false;
    }
}
