using SkiaSharp;

namespace Coppermere.FontBuilder;

/// <summary>A glyph as the glyf table stores it: closed contours of points on and off the curve, in integer file units.</summary>
internal sealed class GlyphOutline
{
    public int Advance { get; }
    public int Left { get; }
    public int Bottom { get; }
    public int Right { get; }
    public int Top { get; }
    public int Contours { get; }
    public int Points { get; }
    public Table Data { get; } = new();

    public GlyphOutline(Glyph glyph)
    {
        Advance = TrueTypeFile.Units(glyph.Advance);
        var contours = ContoursOf(glyph.Outline).ToList();
        var knots = contours.SelectMany(c => c).ToList();
        (Contours, Points) = (contours.Count, knots.Count);
        if (Points == 0) return;
        (Left, Right) = (knots.Min(k => k.X), knots.Max(k => k.X));
        (Bottom, Top) = (knots.Min(k => k.Y), knots.Max(k => k.Y));

        Data.Add(Contours, Left, Bottom, Right, Top);
        var last = -1;
        foreach (var contour in contours) Data.Add(last += contour.Count);
        Data.Add(0).AddBytes(knots.Select(k => (byte)(k.OnCurve ? 1 : 0)));
        Data.Add([.. knots.Select((k, i) => k.X - (i == 0 ? 0 : knots[i - 1].X))]);
        Data.Add([.. knots.Select((k, i) => k.Y - (i == 0 ? 0 : knots[i - 1].Y))]);
    }

    private static IEnumerable<List<Knot>> ContoursOf(SKPath outline)
    {
        var contour = new List<Knot>();
        var inkOnTheRight = true;
        var p = new SKPoint[4];
        using var steps = outline.CreateIterator(forceClose: true);
        for (var verb = steps.Next(p); verb != SKPathVerb.Done; verb = steps.Next(p))
        {
            if (verb == SKPathVerb.Close)
            {
                if (!inkOnTheRight) contour.Reverse();
                yield return contour;
                contour = [];
            }
            if (verb is not (SKPathVerb.Line or SKPathVerb.Quad or SKPathVerb.Conic)) continue;

            var end = verb == SKPathVerb.Line ? p[1] : p[2];
            if (contour.Count == 0) inkOnTheRight = HasInkOnTheRight(outline, p[0], p[1], end);
            if (verb == SKPathVerb.Conic)
            {
                // Two quadratic curves are close enough to the arc of a round corner.
                var curves = SKPath.ConvertConicToQuads(p[0], p[1], p[2], steps.ConicWeight(), 1);
                foreach (var i in (int[])[1, 2, 3]) Add(curves[i], i == 2);
            }
            if (verb == SKPathVerb.Quad) Add(p[1], false);
            Add(end, true);
        }

        void Add(SKPoint point, bool onCurve)
        {
            var knot = new Knot(TrueTypeFile.Units(point.X), TrueTypeFile.Units(point.Y), onCurve);
            if (contour.Count == 0 || contour[^1] != knot) contour.Add(knot);
        }
    }

    /// <summary>Whether the filled side is to the right of the line, as TrueType requires.</summary>
    private static bool HasInkOnTheRight(SKPath outline, SKPoint from, SKPoint control, SKPoint to)
    {
        var direction = to - from;
        var halfUnit = 0.5f / direction.Length;
        return outline.Contains(
            (from.X + 2 * control.X + to.X) / 4 + direction.Y * halfUnit,
            (from.Y + 2 * control.Y + to.Y) / 4 - direction.X * halfUnit);
    }

    private record struct Knot(int X, int Y, bool OnCurve);
}
