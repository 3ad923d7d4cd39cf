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

    /// <summary>Whether all of an area, in the thing's own units, lies inside the shape. Pictures there are drawn without a cut, which costs less.</summary>
    public Func<Rect, bool>? Holds { get; set; }

    private Rect? Frame => Place ?? Thing.Box?.Rect;

    /// <summary>Lies as an image of the same picture would.</summary>
    protected internal virtual void Draw(Painter painter)
    {
        var color = Color.White.Pack();
        if (Frame is { } frame) painter.DrawSliced(Shape, Thing.ToWorld, frame, frame, color);
        else painter.Quad(Shape.Texture, Thing.ToWorld, Shape.AreaInWorld, Shape.Source, color);
    }

    /// <param name="center">The middle of an area, in the world.</param>
    /// <param name="size">The same.</param>
    internal bool HoldsAll(Vector2 center, Vector2 size)
    {
        if (Holds is null) return false;
        var place = Thing.ToWorld;
        if (place is not { M12: 0, M21: 0, M11: > 0, M22: > 0 }) return false; // it is turned
        var scale = new Vector2(place.M11, place.M22);
        return Holds(Rect.Around((center - place.Translation) / scale, size / scale));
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
