namespace VelModule.SpriteRoot;

/// <summary>Vertical scroll bar whose thumb shows the visible part of a list. Lengths are in its own units.</summary>
public class UIScrollbar : Trait
{
    public float ScrollBarLength { get; set; }

    public float ThumbLength { get; set; }

    /// <summary>Thing that moves along the track.</summary>
    public Thing? ThumbTransform { get; set; }

    /// <summary>Scroll position from 0 to 1.</summary>
    public float Value { get; private set; }

    /// <summary>Scroll position, which is below 0 or above 1 while the list is dragged beyond an end.</summary>
    public float RawPercent { get; private set; }

    public void SetPercentWithoutEvent(float percent)
    {
        (RawPercent, Value) = (percent, Math.Clamp(percent, 0, 1));
        if (ThumbTransform is { } thumb) thumb.Position = thumb.Position with { Y = -(ScrollBarLength - ThumbLength) * Value };
    }
}
