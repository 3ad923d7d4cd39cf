namespace Coppermere.OldToolkit;

/// <summary>Looking up cameras, handlers and children, and how large things are.</summary>
public static partial class Scene
{
    private const float BannerShare = 0.078125f; // of the height of the view

    public static Camera? SceneCamera => CameraOf(CurrentScene());

    public static Camera? PopupCamera => CameraOf(CurrentPopup());

    /// <summary>Of the overlay that lies highest, if it lies above 0.</summary>
    public static Camera? TopOverlayCamera =>
        Director.Current.Overlays.Shown.Select(overlay => overlay.GetCamera()).Where(camera => camera?.Depth > 0).MaxBy(camera => camera!.Depth);

    /// <summary>The first of that name on or below a thing, depth first. What is hidden isn't found.</summary>
    public static Thing? FindInChildren(Thing go, string name)
    {
        if (go.Name == name) return go;
        foreach (var child in go.Children)
            if (child.Active && FindInChildren(child, name) is { } found) return found;
        return null;
    }

    public static bool HasHandlerTyped(Thing go, Type type) => GetHandlerTyped(go, type) is not null;

    public static Trait? GetHandlerTyped(Thing go, Type type) => go.Traits.FirstOrDefault(type.IsInstanceOfType);

    /// <summary>The thing itself or the nearest above it that has such a trait.</summary>
    public static Thing? FindHandler(Thing? go, Type type) => go is null || HasHandlerTyped(go, type) ? go : FindHandler(go.Parent, type);

    public static bool IsSceneRoot(Thing go) => HasHandlerTyped(go, typeof(IGameScene));

    public static Thing? FindSceneRoot(Thing go) => FindHandler(go, typeof(IGameScene));

    /// <summary>The area of the world in which a thing and all below it are seen.</summary>
    public static Rect GetRenderBound(Thing go) => Extent.Of(go, withTouches: false);

    /// <summary>The same with what can only be touched, and with its middle told from the thing's place.</summary>
    public static Rect GetBound(Thing go)
    {
        var area = Extent.Of(go, withTouches: true);
        return Rect.Around(area.Center - go.WorldPosition, area.Size);
    }

    public static Vector2 GetCameraSizeInWorldSpace(Camera cam) => cam.View.Size;

    /// <summary>Takes touches from the strip at the lower edge, where an advert lies.</summary>
    public static void BlockBanner(Camera? cam)
    {
        Debugger.Assert(cam is not null, "");
        if (cam is null) return;
        const string name = "banner";
        if (cam.Thing.Child(name) is not { } banner) cam.Thing.Add(banner = new(name));
        banner.Cover(cam.View with { Height = cam.View.Height * BannerShare });
    }

    public static bool SupportsFastBlur() => !Director.Current.GraphicsDeviceName.Contains("adreno", StringComparison.OrdinalIgnoreCase);

    private static Camera? CameraOf(Thing? screen)
    {
        Debugger.Assert(screen is not null, "");
        return screen?.GetCamera();
    }
}
