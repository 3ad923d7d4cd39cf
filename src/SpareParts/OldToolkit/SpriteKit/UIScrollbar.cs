namespace VelModule.SpriteRoot;

/// <summary>Tells by a thumb on its track which part of a list is seen. Lengths are in its own units; the track leads down.</summary>
public class UIScrollbar : Trait
{
    public float ScrollBarLength { get; set; }

    public float ThumbLength { get; set; }

    /// <summary>What is moved along the track.</summary>
    public Thing? ThumbTransform { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Value { get; private set; }

    /// <summary>As it was told, also beyond the ends.</summary>
    public float RawPercent { get; private set; }

    public void SetPercentWithoutEvent(float percent)
    {
        (RawPercent, Value) = (percent, Math.Clamp(percent, 0, 1));
        if (ThumbTransform is { } thumb) thumb.Position = thumb.Position with { Y = -(ScrollBarLength - ThumbLength) * Value };
    }
}
