namespace VelModule.HotKeyView;

/// <summary>Whose keys count now.</summary>
public static class HotKeyHelper
{
    private static readonly Speeds GameSpeeds = new();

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

    /// <summary>Keys for those who make and test levels: they count everywhere.</summary>
    public static void Initialize()
    {
        if (!HotKeyView.Instance.KeyRegistries.Any(registry => registry.Owner == GameSpeeds)) AddKeyBindings(GameSpeeds);
    }

    /// <summary>Nobody has them any more, and the game lives as fast as always.</summary>
    public static void Close()
    {
        RemoveKeyBindings(GameSpeeds);
        World.Current.TimeScale = 1;
    }

    /// <summary>Ten times as fast, or back from slow motion.</summary>
    public static void FastenTimeScale() => World.Current.TimeScale = World.Current.TimeScale < 1 ? 1 : 10;

    /// <summary>Ten times as slow, or back from the fast run.</summary>
    public static void SlowDownTimeScale() => World.Current.TimeScale = World.Current.TimeScale > 1 ? 1 : 0.1f;

    /// <summary>From now on its keys work.</summary>
    public static void AddKeyBindings(IHotKeyOwner owner)
    {
        foreach (var binding in owner.HotKeys) HotKeyView.Instance.AddKeyRegistry(owner, binding);
    }

    public static void RemoveKeyBindings(IHotKeyOwner owner) => HotKeyView.Instance.RemoveKeyRegistry(owner);

    private sealed class Speeds : IHotKeyOwner
    {
        public IEnumerable<HotKeyBinding> HotKeys =>
        [
            new("Faster", FastenTimeScale, Key.RightBracket, Key.LeftAlt) { IsCommon = true, IsForPopups = true },
            new("Slower", SlowDownTimeScale, Key.LeftBracket, Key.LeftAlt) { IsCommon = true, IsForPopups = true },
        ];
    }
}
