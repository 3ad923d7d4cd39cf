using System.Numerics;

namespace Coppermere.Stage;

/// <summary>An invisible shape that limits where other drawables are drawn.</summary>
public class Mask(Picture shape) : Trait
{
    public Picture Shape { get; set; } = shape;

    /// <summary>Area of the shape, in the thing's own coordinates. If null, the thing's box; without a box, the picture's natural size.</summary>
    public Rect? Place { get; set; }

    /// <summary>Another mask, whose shape is added to this one while that mask is live. An example is a dark screen with several holes.</summary>
    public Mask? Next { get; set; }

    /// <summary>Whether the shape contains a whole area, in the thing's own coordinates. Such areas are drawn without the mask, which is faster.</summary>
    public Func<Rect, bool>? Holds { get; set; }

    private Rect? Frame => Place ?? Thing.Box?.Rect;

    /// <summary>Draws the shape, placed like an <see cref="Image"/> of the same picture.</summary>
    protected internal virtual void Draw(Painter painter)
    {
        var color = Color.White.Pack();
        if (Frame is { } frame) painter.DrawSliced(Shape, Thing.ToWorld, frame, frame, color);
        else painter.Quad(Shape.Texture, Thing.ToWorld, Shape.AreaInWorld, Shape.Source, color);
    }

    /// <summary>Whether an area, in world coordinates, is known to lie completely inside the shape.</summary>
    internal bool HoldsAll(Vector2 center, Vector2 size)
    {
        if (Holds is null) return false;
        var toWorld = Thing.ToWorld;
        if (toWorld is not { M12: 0, M21: 0, M11: > 0, M22: > 0 }) return false; // always false for rotated and mirrored masks, which aren't checked
        var scale = new Vector2(toWorld.M11, toWorld.M22);
        return Holds(Rect.Around((center - toWorld.Translation) / scale, size / scale));
    }

    /// <summary>Whether a touch at this point hits the shape. For touches, every shape counts as a rectangle.</summary>
    internal bool Covers(Vector2 point)
    {
        for (var part = this; part is not null; part = part.Next)
            if ((part == this || part.IsLive) && (part.Frame ?? part.Shape.AreaInWorld).Contains(part.Thing.FromWorld(point))) return true;
        return false;
    }
}

public enum ClippingSide { Inside, Outside }

/// <summary>A mask and which side of it is drawn. The default draws everything.</summary>
public readonly record struct Clipping(Mask? Mask, ClippingSide Side = ClippingSide.Inside)
{
    internal bool Shows(Vector2 point) => !Mask.Exists() || Mask.Covers(point) == (Side == ClippingSide.Inside);
}
