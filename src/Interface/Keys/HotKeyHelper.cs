namespace VelModule.HotKeyView;

/// <summary>Whose keys count now.</summary>
public static class HotKeyHelper
{
    /// <summary>From now on.</summary>
    public static void AddKeyBindings(IHotKeyOwner owner)
    {
        foreach (var binding in owner.HotKeys) HotKeyView.Instance.AddKeyRegistry(owner, binding);
    }

    public static void RemoveKeyBindings(IHotKeyOwner owner) => HotKeyView.Instance.RemoveKeyRegistry(owner);
}
