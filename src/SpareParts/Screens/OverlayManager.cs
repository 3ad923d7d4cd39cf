namespace VelModule.Lynxwood;

/// <summary>Switches overlays on and off by name.</summary>
public static class OverlayManager
{
    private static Registry<OverlayHandler> Registry => World.Current.The<Registry<OverlayHandler>>();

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

    /// <summary>Overlays of a scene are known by themselves, through their <see cref="OverlayParent"/>.</summary>
    public static void Add(string name, OverlayHandler overlay) => Registry.Add(name, overlay);

    public static void Remove(string name) => Registry.Remove(name);

    private static OverlayHandler Find(string name) =>
        Registry.Find(name)
        ?? throw new ArgumentException($"There is no overlay \"{name}\".", nameof(name));
}
