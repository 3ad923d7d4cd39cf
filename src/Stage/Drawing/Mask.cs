using System.Numerics;

namespace Coppermere.Stage;

/// <summary>A shape that other drawables can be cut by. It isn't seen itself.</summary>
public class Mask(Picture shape) : Trait
{
    public Picture Shape { get; set; } = shape;

    /// <summary>Where the shape lies, in the thing's own units: in its box, or at its natural size, unless set.</summary>
    public Rect? Place { get; set; }

    /// <summary>Another mask that counts as part of this one while it lives, as in a dark screen with several holes.</summary>
    public Mask? Next { get; set; }

    private Rect? Frame => Place ?? Thing.Box?.Rect;

    /// <summary>Lies as an image of the same picture would.</summary>
    protected internal virtual void Draw(Painter painter)
    {
        var color = Color.White.Pack();
        if (Frame is { } frame) painter.DrawSliced(Shape, Thing.ToWorld, frame, frame, color);
        else painter.Quad(Shape.Texture, Thing.ToWorld, Shape.AreaInWorld, Shape.Source, color);
    }

    /// <summary>As far as touches are concerned, a shape is a rectangle.</summary>
    internal bool Covers(Vector2 point)
    {
        for (var part = this; part is not null; part = part.Next)
            if ((part == this || part.IsLive) && (part.Frame ?? part.Shape.AreaInWorld).Contains(part.Thing.FromWorld(point))) return true;
        return false;
    }
}

public enum CutSide { Inside, Outside }

/// <summary>Which side of which mask is drawn. The default cuts nothing.</summary>
public readonly record struct Cut(Mask? Mask, CutSide Side = CutSide.Inside)
{
    internal bool LeavesOver(Vector2 point) => !Mask.IsHere() || Mask.Covers(point) == (Side == CutSide.Inside);
}
