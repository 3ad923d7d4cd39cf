using System.Numerics;

namespace Coppermere.Stage;

/// <summary>A shape that other drawables can be clipped by. It isn't seen itself.</summary>
public sealed class Mask(Picture shape) : Trait
{
    public Picture Shape { get; set; } = shape;

    /// <summary>In the thing's own units; the picture's natural size unless set.</summary>
    public Vector2? Size { get; set; }
}

public enum ClipSide { Inside, Outside }

/// <summary>Which side of which mask is drawn. The default clips nothing.</summary>
public readonly record struct Clip(Mask? Mask, ClipSide Side = ClipSide.Inside);
