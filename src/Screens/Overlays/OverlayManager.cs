namespace VelModule.Lynxwood;

/// <summary>Switches overlays on and off by name.</summary>
public static class OverlayManager
{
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

    private static OverlayHandler Find(string name) =>
        World.Current.The<Registry<OverlayHandler>>().Find(name)
        ?? throw new ArgumentException($"There is no overlay \"{name}\".", nameof(name));
}
