namespace Coppermere.OldToolkit;

/// <summary>
/// Fits a thing, drawn for a view of 3:2, once to the view as it is: moves it towards an edge, stretches it between two, or
/// changes its size.
/// </summary>
public sealed class GUIAnchor2 : Trait
{
    private const float Reference = 1.5f;

    private Vector2 _position; // in the world, when the thing came to life
    private Vector2 _scale;

    public enum eScaleType { NONE, ALL, HORIZON, ORTH_ALL, ORTH_HORIZON }

    /// <summary>Views beyond these shapes are left alone.</summary>
    public (float Min, float Max) Range { get; set; } = (0, 2);

    public bool Left { get; set; }

    public bool Right { get; set; }

    public bool Top { get; set; }

    public bool Bottom { get; set; }

    public eScaleType ScaleType { get; set; }

    /// <summary>How much of it is done.</summary>
    public float Rate { get; set; } = 1;

    /// <summary>Whether the view is higher than wide.</summary>
    public static bool IsPortrate() => Camera.Main.Aspect <= 1;

    public void RecalcLayout()
    {
        var (reference, aspect) = (IsPortrate() ? 1 / Reference : Reference, Camera.Main.Aspect);
        if (aspect == reference || aspect <= Range.Min || aspect >= Range.Max) return;
        FitWidth(aspect, reference);
        if (aspect < reference) FitHeight(aspect, reference);
    }

    protected override void OnCreated()
    {
        (_position, _scale) = (Thing.WorldPosition, Thing.Scale);
        RecalcLayout();
    }

    private void FitWidth(float aspect, float reference)
    {
        var shift = Rate * Camera.Main.OrthographicSize * (reference - aspect);
        if (Left || Right)
            Thing.WorldPosition = _position with { X = Left && Right ? Rate * _position.X * aspect / reference : _position.X + (Left ? shift : -shift) };
        if (ScaleType == eScaleType.ALL) Thing.Scale *= Rate * aspect / reference;
        if (ScaleType == eScaleType.HORIZON) Thing.Scale = _scale with { X = _scale.X * Rate * aspect / reference };
    }

    private void FitHeight(float aspect, float reference)
    {
        var shift = Rate * Camera.Main.OrthographicSize * (reference / aspect - 1);
        if (Top || Bottom)
            Thing.WorldPosition = _position with { Y = Top && Bottom ? Rate * _position.Y * reference / aspect : _position.Y + (Top ? shift : -shift) };
        if (ScaleType == eScaleType.ORTH_ALL) Thing.Scale *= Rate * reference / aspect;
        if (ScaleType == eScaleType.ORTH_HORIZON) Thing.Scale = _scale with { Y = _scale.Y * Rate * reference / aspect };
    }
}
