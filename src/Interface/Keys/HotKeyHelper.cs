namespace VelModule.HotKeyView;

public static class HotKeyHelper
{
    private static readonly SpeedKeys GameSpeedKeys = new();

    /// <summary>Keeps the hot keys of pages and popups registered while these are open.</summary>
    public static void FollowScreens()
    {
        HashSet<IHotKeyOwner> owners = []; // screens whose keys are registered, even if they return none when they close
        ScreenTracker.Current.Entered += screen =>
        {
            if (screen is not IHotKeyOwner owner || !owner.HotKeys.Any()) return;
            AddKeyBindings(owner);
            owners.Add(owner);
        };
        ScreenTracker.Current.Leaving += screen =>
        {
            if (screen is IHotKeyOwner owner && owners.Remove(owner)) RemoveKeyBindings(owner);
        };
    }

    /// <summary>Registers the hot keys for the game speed, which developers and testers use on all screens.</summary>
    public static void Initialize()
    {
        if (!HotKeyView.Instance.KeyRegistries.Any(registry => registry.Owner == GameSpeedKeys)) AddKeyBindings(GameSpeedKeys);
    }

    /// <summary>Removes the hot keys for the game speed, and resets the speed.</summary>
    public static void Close()
    {
        RemoveKeyBindings(GameSpeedKeys);
        World.Current.TimeScale = 1;
    }

    /// <summary>Runs the game 10 times as fast. In slow motion, returns to normal speed.</summary>
    public static void FastenTimeScale() => World.Current.TimeScale = World.Current.TimeScale < 1 ? 1 : 10;

    /// <summary>Runs the game at a tenth of its speed. If it is sped up, returns to normal speed.</summary>
    public static void SlowDownTimeScale() => World.Current.TimeScale = World.Current.TimeScale > 1 ? 1 : 0.1f;

    public static void AddKeyBindings(IHotKeyOwner owner)
    {
        foreach (var binding in owner.HotKeys) HotKeyView.Instance.AddKeyRegistry(owner, binding);
    }

    public static void RemoveKeyBindings(IHotKeyOwner owner) => HotKeyView.Instance.RemoveKeyRegistry(owner);

    private sealed class SpeedKeys : IHotKeyOwner
    {
        public IEnumerable<HotKeyBinding> HotKeys =>
        [
            new("Faster", FastenTimeScale, Key.RightBracket, Key.LeftAlt) { IsCommon = true, IsForPopups = true },
            new("Slower", SlowDownTimeScale, Key.LeftBracket, Key.LeftAlt) { IsCommon = true, IsForPopups = true },
        ];
    }
}
