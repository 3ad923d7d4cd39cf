namespace Coppermere.OldToolkit;

/// <summary>
/// Covers the screen except for a hole, which closes and opens. The hole is a circle, a star, a hexagon, or the <see
/// cref="SpotMask"/> in the template "transition/spotImg".
/// </summary>
public static class GUISceneSpotlight
{
    private const string Template = "Spotlight";
    private const string CustomTemplate = "transition/spotImg";
    private const string Tag = "spotlightTransition";
    private const int Order = 1000;

    /// <summary>Closes the hole.</summary>
    /// <param name="mode">"Spotlight", "StarSpotlight", "HexagonSpotlight" or "Custom"; any other value keeps the current shape.</param>
    public static void Show(float sec, string? mode)
    {
        var parts = Find();
        parts.Root.Active = true;
        SetShape(parts, mode);
        var closedScale = parts.Spot.Scale;
        parts.Spot.ScaleTo(closedScale, sec).From(FitToView(parts));
    }

    /// <summary>Opens the hole and then hides the cover.</summary>
    /// <inheritdoc cref="Show"/>
    public static void Hide(float sec, string? mode)
    {
        var parts = Find();
        SetShape(parts, mode);
        parts.Spot.ScaleTo(FitToView(parts), sec).With(Ease.InQuad).Then(() =>
        {
            parts.Root.Active = false;
            parts.Spot.Scale = Vector2.Zero;
        });
    }

    /// <summary>Returns the dark cover with its hole. Creates a new cover if the old one was destroyed with its scene.</summary>
    private static Parts Find()
    {
        var cache = World.Current.GetSingleton<Cache>();
        if (cache.Parts is { } parts && parts.Root.Exists()) return parts;
        var root = (World.Current.Templates.Find(Template) ?? World.Current.Templates.Add(Template, MakeCover)).Make();
        root.Name = Tag;
        var plane = root.Child("plane") ?? throw new InvalidOperationException($"The template \"{Template}\" has no plane.");
        var spot = root.Child("spot") ?? throw new InvalidOperationException($"The template \"{Template}\" has no spot.");
        return cache.Parts = new(root, plane, spot);
    }

    /// <summary>Fits the cover to the current view. Returns the scale at which the hole shows the whole view.</summary>
    private static Vector2 FitToView(Parts parts)
    {
        var camera = parts.Root.Child("cam")?.Find<Camera>();
        Debugger.Assert(camera is not null, "");
        parts.Plane.Scale = camera?.View.Size ?? World.Current.Screen;
        return new(2 * parts.Plane.Scale.Length());
    }

    private static void SetShape(Parts parts, string? mode)
    {
        if (mode == "Custom") SetCustomShape(parts);
        if (SpotShape.Find(mode) is not { } mesh || !parts.Spot.TryFind<SpotMask>(out var mask)) return;
        (mask.Mesh, mask.Shape) = (mesh, World.Current.Pictures.Plain);
        parts.Spot.Angle = mode == "HexagonSpotlight" ? 30 : 0; // turns the hexagon so that it stands on an edge
    }

    private static void SetCustomShape(Parts parts)
    {
        if (parts.Custom is null)
        {
            var template = World.Current.Templates.Find(CustomTemplate);
            Debugger.Assert(template is not null, $"Not Find Resource \"{CustomTemplate}\"");
            if (template is null) return;
            parts.Custom = template.Make(parts.Root);
            parts.Custom.Scale = parts.Spot.Scale;
        }
        parts.Spot = parts.Custom;
        SetClipping(parts.Plane, parts.Custom);
    }

    private static Thing MakeCover()
    {
        var spot = new Thing("spot", new SpotMask(World.Current.Pictures.Plain) { Mesh = SpotShape.Find("Spotlight") }) { Scale = Vector2.Zero };
        var plane = new Thing("plane", new MeshHolder(Mesh.Square) { Tint = Color.Black });
        SetClipping(plane, spot);
        return new(Template, new SortGroup { SortingLayer = "Front", Order = Order }) { plane, spot, new Thing("cam", new Camera()) };
    }

    private static void SetClipping(Thing plane, Thing spot)
    {
        foreach (var cover in plane.FindAllBelow<Drawable>(hiddenToo: true)) cover.Clipping = new(spot.Find<Mask>(), ClippingSide.Outside);
    }

    private sealed class Cache
    {
        public Parts? Parts { get; set; }
    }

    /// <param name="Plane">The dark area.</param>
    /// <param name="Spot">The hole.</param>
    private sealed record Parts(Thing Root, Thing Plane, Thing Spot)
    {
        public Thing Spot { get; set; } = Spot;

        /// <summary>Hole with a custom picture. After its first use, it replaces the normal hole for all shapes.</summary>
        public Thing? Custom { get; set; }
    }
}
