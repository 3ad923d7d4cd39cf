namespace Coppermere.OldToolkit;

/// <summary>
/// Adapts a thing that was laid out for a view of 3:2 (in portrait format, 2:3) to the actual view, once: moves it towards an
/// edge, stretches it between two edges, or scales it.
/// </summary>
public sealed class GUIAnchor2 : Trait
{
    private Vector2 _position; // position in the world when the thing was created
    private Vector2 _scale;

    public enum eScaleType { NONE, ALL, HORIZON, ORTH_ALL, ORTH_HORIZON }

    /// <summary>Aspect ratios between which the thing is adapted. For other views, it stays as it is.</summary>
    public (float Min, float Max) Range { get; set; } = (0, 2);

    public bool Left { get; set; }

    public bool Right { get; set; }

    public bool Top { get; set; }

    public bool Bottom { get; set; }

    public eScaleType ScaleType { get; set; }

    /// <summary>Strength of the adaptation: factor for shifts, stretched positions and scales. 1 fits the view exactly.</summary>
    public float Rate { get; set; } = 1;

    /// <summary>Aspect ratio that the thing was laid out for.</summary>
    private static float Reference => IsPortrate() ? 2f / 3 : 1.5f;

    /// <summary>The view is at least as tall as it is wide.</summary>
    public static bool IsPortrate() => Camera.Main.Aspect <= 1;

    public void RecalcLayout()
    {
        var aspect = Camera.Main.Aspect;
        if (aspect == Reference || aspect <= Range.Min || aspect >= Range.Max) return;
        RecalcLayoutNormal(aspect);
        if (aspect < Reference) RecalcLayoutOrthgraphic(aspect);
    }

    /// <summary>Adapts the thing to the left and right edges.</summary>
    public void RecalcLayoutNormal(float aspect)
    {
        var shift = Rate * Camera.Main.OrthographicSize * (Reference - aspect);
        if (Left || Right)
            Thing.WorldPosition = _position with { X = Left && Right ? Rate * _position.X * aspect / Reference : _position.X + (Left ? shift : -shift) };
        if (ScaleType == eScaleType.ALL) Thing.Scale *= Rate * aspect / Reference;
        if (ScaleType == eScaleType.HORIZON) Thing.Scale = _scale with { X = _scale.X * Rate * aspect / Reference };
    }

    /// <summary>Adapts the thing to the top and bottom edges.</summary>
    public void RecalcLayoutOrthgraphic(float aspect)
    {
        var shift = Rate * Camera.Main.OrthographicSize * (Reference / aspect - 1);
        if (Top || Bottom)
            Thing.WorldPosition = _position with { Y = Top && Bottom ? Rate * _position.Y * Reference / aspect : _position.Y + (Top ? shift : -shift) };
        if (ScaleType == eScaleType.ORTH_ALL) Thing.Scale *= Rate * Reference / aspect;
        if (ScaleType == eScaleType.ORTH_HORIZON) Thing.Scale = _scale with { Y = _scale.Y * Rate * Reference / aspect };
    }

    protected override void OnCreated()
    {
        (_position, _scale) = (Thing.WorldPosition, Thing.Scale);
        RecalcLayout();
    }
}
