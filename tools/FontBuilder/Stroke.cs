using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Coppermere.FontBuilder;

/// <summary>One curve of a stroke: a cubic Bézier curve, with the pen's pressure at its two ends (1 = full width).</summary>
internal sealed record Curve(Vector2 A, Vector2 B, Vector2 C, Vector2 D, float StartPressure, float EndPressure)
{
    public Vector2 At(float t)
    {
        var s = 1 - t;
        return s * s * s * A + 3 * s * s * t * B + 3 * s * t * t * C + t * t * t * D;
    }

    public Vector2 Direction(float t)
    {
        var s = 1 - t;
        var d = s * s * (B - A) + 2 * s * t * (C - B) + t * t * (D - C);
        return d == Vector2.Zero ? Vector2.UnitX : Vector2.Normalize(d);
    }

    public bool IsStraight => Vector2.Distance(Direction(0), Direction(1)) < 0.001f;

    /// <summary>Returns the pen's pressure. In curved parts, the pressure changes smoothly, so that the edge has no kink between two curves.</summary>
    public float Pressure(float t) => float.Lerp(StartPressure, EndPressure, IsStraight ? t : t * t * (3 - 2 * t));

    public Curve Reversed() => new(D, C, B, A, EndPressure, StartPressure);

    public Curve Scaled(Vector2 factor) => new(A * factor, B * factor, C * factor, D * factor, StartPressure, EndPressure);
}

internal enum Ending { Open, Closed, Filled }

/// <summary>The center line of one pen stroke.</summary>
internal sealed record Stroke(List<Curve> Curves, Ending Ending)
{
    public Stroke Reversed() => new(Curves.AsEnumerable().Reverse().Select(c => c.Reversed()).ToList(), Ending);

    public Stroke Scaled(Vector2 factor) => new(Curves.Select(c => c.Scaled(factor)).ToList(), Ending);

    /// <summary>
    /// Reads the skeleton of a character: the center lines of its strokes. The commands M L H V Q C Z are the same as in SVG paths, always
    /// absolute, with y up. In addition:
    /// N x y    a quarter turn that starts vertically and ends horizontally,
    /// E x y    a quarter turn that starts horizontally and ends vertically,
    /// P k      the pen's pressure from here on (1 = full width),
    /// F        closes the stroke, which must run clockwise, and fills it.
    /// A line to the current point draws a dot.
    /// </summary>
    public static List<Stroke> Read(string skeleton, float roundness)
    {
        var strokes = new List<Stroke>();
        var curves = new List<Curve>();
        var tokens = new Queue<string>(Regex.Matches(skeleton, @"[A-Z]|-?[\d.]+").Select(m => m.Value));
        Vector2 position = default, start = default;
        float pressure = 1, startPressure = 1;

        float Number() => float.Parse(tokens.Dequeue(), CultureInfo.InvariantCulture);
        Vector2 Point() => new(Number(), Number());
        void AddCurve(Vector2 b, Vector2 c, Vector2 d)
        {
            curves.Add(new Curve(position, b, c, d, startPressure, pressure));
            (position, startPressure) = (d, pressure);
        }
        void Line(Vector2 to)
        {
            if (to == position) to.X += 0.1f;
            AddCurve(Vector2.Lerp(position, to, 1 / 3f), Vector2.Lerp(position, to, 2 / 3f), to);
        }
        void Quarter(Vector2 corner, Vector2 to) =>
            AddCurve(Vector2.Lerp(position, corner, roundness), Vector2.Lerp(to, corner, roundness), to);
        void Finish(Ending ending)
        {
            if (ending != Ending.Open && position != start) Line(start);
            if (curves.Count > 0) strokes.Add(new Stroke(curves, ending));
            curves = [];
        }

        while (tokens.TryDequeue(out var command))
        {
            switch (command)
            {
                case "M": Finish(Ending.Open); start = position = Point(); startPressure = pressure; break;
                case "L": Line(Point()); break;
                case "H": Line(new Vector2(Number(), position.Y)); break;
                case "V": Line(new Vector2(position.X, Number())); break;
                case "C": AddCurve(Point(), Point(), Point()); break;
                case "Q":
                    var (control, end) = (Point(), Point());
                    AddCurve(Vector2.Lerp(position, control, 2 / 3f), Vector2.Lerp(end, control, 2 / 3f), end);
                    break;
                case "N": var horizontalEnd = Point(); Quarter(new Vector2(position.X, horizontalEnd.Y), horizontalEnd); break;
                case "E": var verticalEnd = Point(); Quarter(new Vector2(verticalEnd.X, position.Y), verticalEnd); break;
                case "P": pressure = Number(); break;
                case "Z": Finish(Ending.Closed); break;
                case "F": Finish(Ending.Filled); break;
                default: throw new FormatException($"'{command}' is not a skeleton command: {skeleton}");
            }
        }
        Finish(Ending.Open);
        return strokes;
    }
}
