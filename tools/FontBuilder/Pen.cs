using System.Numerics;
using SkiaSharp;

namespace Coppermere.FontBuilder;

/// <summary>
/// Converts strokes to outlines of lines and quadratic curves, which TrueType requires. The nib is an ellipse, which makes horizontal
/// strokes slightly thinner than vertical ones. Strokes are stretched vertically until the nib is a circle, and their outlines are shrunk
/// again. The nib also grows towards the baseline, which gives the letters their weight.
/// </summary>
internal sealed class Pen(float width, float height, float growth)
{
    private const int PiecesPerCurve = 4;
    private const float MaxTurnPerPiece = MathF.PI / 6;
    private const float CapitalHeight = 550;

    private readonly float _radius = width / 2;
    private readonly float _stretch = width / height;

    /// <summary>Returns the union of all strokes, moved up so that a stroke whose center line is at y = 0 stands on the baseline.</summary>
    public SKPath Outline(IEnumerable<Stroke> strokes)
    {
        var outline = new SKPath();
        foreach (var stroke in strokes.Select(s => s.Scaled(new Vector2(1, _stretch))))
        {
            using var path = new SKPathBuilder();
            var back = stroke.Reversed();
            path.MoveTo(ToPoint(Edge(stroke.Curves[0], 0)));
            DrawSide(path, stroke);
            if (stroke.Ending == Ending.Closed) path.MoveTo(ToPoint(Edge(back.Curves[0], 0)));
            if (stroke.Ending != Ending.Filled) DrawSide(path, back);
            outline = outline.Op(path.Detach(), SKPathOp.Union);
        }
        return outline;
    }

    /// <summary>Draws along the left edge of the stroke and around its end.</summary>
    private void DrawSide(SKPathBuilder path, Stroke stroke)
    {
        var curves = stroke.Curves;
        for (var i = 0; i < curves.Count; i++)
        {
            DrawEdge(path, curves[i]);
            var turnBack = i == curves.Count - 1 && stroke.Ending == Ending.Open;
            Turn(path, curves[i], turnBack ? curves[i].Reversed() : curves[(i + 1) % curves.Count]);
        }
    }

    private void DrawEdge(SKPathBuilder path, Curve curve)
    {
        var pieces = curve.IsStraight ? 1 : PiecesPerCurve;
        for (var i = 0; i < pieces; i++)
        {
            float from = (float)i / pieces, to = (float)(i + 1) / pieces;
            DrawPiece(path, Edge(curve, from), EdgeDirection(curve, from), Edge(curve, to), EdgeDirection(curve, to));
        }
    }

    /// <summary>Connects two curves at their common point: round on the outside, sharp on the inside.</summary>
    private void Turn(SKPathBuilder path, Curve before, Curve after)
    {
        var center = before.D;
        var from = Edge(before, 1) - center;
        var to = Edge(after, 0) - center;
        var angle = MathF.Atan2(Cross(from, to), Vector2.Dot(from, to));
        if (MathF.Abs(angle) < 0.01f) return;
        if (angle is > 0 and < 3.1f)
        {
            path.LineTo(ToPoint(center));
            path.LineTo(ToPoint(center + to));
            return;
        }
        var pieces = (int)MathF.Ceiling(MathF.Abs(angle) / MaxTurnPerPiece);
        var turn = Matrix3x2.CreateRotation(-MathF.Abs(angle) / pieces);
        for (var i = 0; i < pieces; i++)
        {
            var next = Vector2.Transform(from, turn);
            DrawPiece(path, center + from, -Left(from), center + next, -Left(next));
            from = next;
        }
    }

    /// <summary>Draws one quadratic curve with the given ends and directions.</summary>
    private void DrawPiece(SKPathBuilder path, Vector2 from, Vector2 leaving, Vector2 to, Vector2 arriving)
    {
        var corner = from + leaving * Cross(to - from, arriving) / Cross(leaving, arriving);
        var bent = Vector2.Dot(corner - from, leaving) > 0 && Vector2.Dot(to - corner, arriving) > 0
            && Vector2.Distance(from, corner) < Vector2.Distance(from, to);
        if (bent) path.QuadTo(ToPoint(corner), ToPoint(to));
        else path.LineTo(ToPoint(to));
    }

    private Vector2 Edge(Curve curve, float t)
    {
        var middle = curve.At(t);
        return middle + Left(curve.Direction(t)) * curve.Pressure(t) * RadiusAt(middle.Y / _stretch);
    }

    private float RadiusAt(float y) => _radius * (1 + growth * (0.5f - y / CapitalHeight));

    private Vector2 EdgeDirection(Curve curve, float t)
    {
        const float step = 0.002f;
        return Edge(curve, MathF.Min(1, t + step)) - Edge(curve, MathF.Max(0, t - step));
    }

    private static Vector2 Left(Vector2 v) => new(-v.Y, v.X);

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    private SKPoint ToPoint(Vector2 p) => new(p.X, (p.Y + RadiusAt(0)) / _stretch);
}
