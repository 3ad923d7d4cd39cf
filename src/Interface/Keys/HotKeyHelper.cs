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

    /// <summary>From now on.</summary>
    public static void AddKeyBindings(IHotKeyOwner owner)
    {
        foreach (var binding in owner.HotKeys) HotKeyView.Instance.AddKeyRegistry(owner, binding);
    }

    public static void RemoveKeyBindings(IHotKeyOwner owner) => HotKeyView.Instance.RemoveKeyRegistry(owner);
}
