namespace VelModule.HotKeyView;

/// <summary>Whose keys count now.</summary>
public static class HotKeyHelper
{
    /// <summary>Pages and popups with keys of their own have them while the player is there.</summary>
    public static void FollowScreens()
    {
        ScreenVisits.Current.Entered += screen =>
        {
            if (screen is IHotKeyOwner owner) AddKeyBindings(owner);
        };
        ScreenVisits.Current.Leaving += screen =>
        {
            if (screen is IHotKeyOwner owner && owner.HotKeys.Any()) RemoveKeyBindings(owner);
        };
    }

    /// <summary>Keys for those who make and test levels: they count everywhere, until the game is closed.</summary>
    public static void Initialize()
    {
        if (!HotKeyView.Instance.KeyRegistries.Any(registry => registry.Owner is Speeds)) AddKeyBindings(new Speeds());
    }

    /// <summary>Ten times as fast, or back from slow motion.</summary>
    public static void FastenTimeScale() => World.Current.TimeScale = World.Current.TimeScale < 1 ? 1 : 10;

    /// <summary>Ten times as slow, or back from the fast run.</summary>
    public static void SlowDownTimeScale() => World.Current.TimeScale = World.Current.TimeScale > 1 ? 1 : 0.1f;

    /// <summary>From now on.</summary>
    public static void AddKeyBindings(IHotKeyOwner owner)
    {
        foreach (var binding in owner.HotKeys) HotKeyView.Instance.AddKeyRegistry(owner, binding);
    }

    public static void RemoveKeyBindings(IHotKeyOwner owner) => HotKeyView.Instance.RemoveKeyRegistry(owner);

    private sealed class Speeds : IHotKeyOwner
    {
        public IEnumerable<HotKeyBinding> HotKeys =>
        [
            new("Faster", FastenTimeScale, Key.RightBracket, Key.LeftAlt) { IsCommon = true },
            new("Slower", SlowDownTimeScale, Key.LeftBracket, Key.LeftAlt) { IsCommon = true },
        ];
    }
}
