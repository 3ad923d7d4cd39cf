namespace Coppermere.OldToolkit;

/// <summary>Finds cameras, handlers and children, and measures things.</summary>
public static partial class Scene
{
    private const float BannerShare = 0.078125f; // height of a banner ad, as a share of the view's height

    public static Camera? SceneCamera => CameraOf(CurrentScene());

    public static Camera? PopupCamera => CameraOf(CurrentPopup());

    /// <summary>Camera of the highest overlay. Null if no overlay has a z-order above 0.</summary>
    public static Camera? TopOverlayCamera =>
        Director.Current.Overlays.Shown.Select(overlay => overlay.GetCamera()).Where(camera => camera?.Depth > 0).MaxBy(camera => camera!.Depth);

    /// <summary>Searches the thing and its active descendants, depth first.</summary>
    public static Thing? FindInChildren(Thing go, string name)
    {
        if (go.Name == name) return go;
        foreach (var child in go.Children)
            if (child.Active && FindInChildren(child, name) is { } found) return found;
        return null;
    }

    public static bool HasHandlerTyped(Thing go, Type type) => GetHandlerTyped(go, type) is not null;

    public static Trait? GetHandlerTyped(Thing go, Type type) => go.Traits.FirstOrDefault(type.IsInstanceOfType);

    /// <summary>Returns the thing itself, or its nearest ancestor, that has a trait of this type; null if there is none.</summary>
    public static Thing? FindHandler(Thing? go, Type type) => go is null || HasHandlerTyped(go, type) ? go : FindHandler(go.Parent, type);

    public static bool IsSceneRoot(Thing go) => HasHandlerTyped(go, typeof(IGameScene));

    public static Thing? FindSceneRoot(Thing go) => FindHandler(go, typeof(IGameScene));

    /// <summary>Returns the area of the world that the thing and its visible descendants take up.</summary>
    public static Rect GetRenderBound(Thing go) => Extent.Of(go, withTouches: false);

    /// <summary>Like <see cref="GetRenderBound"/>, but includes touch areas and is relative to the thing's position.</summary>
    public static Rect GetBound(Thing go)
    {
        var area = Extent.Of(go, withTouches: true);
        return Rect.Around(area.Center - go.WorldPosition, area.Size);
    }

    public static Vector2 GetCameraSizeInWorldSpace(Camera cam) => cam.View.Size;

    /// <summary>Blocks touches on the strip at the bottom edge that a banner ad covers.</summary>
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
