namespace VelModule.Lynxwood;

public static class OverlayManager
{
    private static Registry<OverlayHandler> Registry => World.Current.GetSingleton<Registry<OverlayHandler>>();

    public static void Show(string name, object? param = null)
    {
        var overlay = Find(name);
        if (overlay.Thing.Active) return;
        overlay.Show();
        overlay.WillEnter(param);
        overlay.DidEnter(param);
    }

    public static void Close(string name)
    {
        var overlay = Find(name);
        if (!overlay.Thing.Active) return;
        overlay.WillLeave();
        overlay.DidLeave();
        overlay.Hide();
    }

    public static bool IsActive(string name) => Find(name).Thing.Active;

    /// <summary>Only for overlays outside of scenes: an <see cref="OverlayParent"/> adds those of its scene.</summary>
    public static void Add(string name, OverlayHandler overlay) => Registry.Add(name, overlay);

    public static void Remove(string name) => Registry.Remove(name);

    private static OverlayHandler Find(string name) =>
        Registry.Find(name)
        ?? throw new ArgumentException($"There is no overlay \"{name}\".", nameof(name));
}
