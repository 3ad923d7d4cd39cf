namespace Coppermere.Stage;

/// <summary>A smooth curve through points with given slopes (a cubic Hermite spline).</summary>
public sealed class Curve(params (float Time, float Value, float Slope)[] points)
{
    /// <summary>The value is constant before the first point and after the last one.</summary>
    public float At(float time)
    {
        if (time <= points[0].Time) return points[0].Value;
        for (var i = 1; i < points.Length; i++)
        {
            if (time > points[i].Time) continue;
            var (from, to) = (points[i - 1], points[i]);
            var length = to.Time - from.Time;
            var t = (time - from.Time) / length;
            var (t2, t3) = (t * t, t * t * t);
            return (2 * t3 - 3 * t2 + 1) * from.Value + (t3 - 2 * t2 + t) * length * from.Slope
                + (3 * t2 - 2 * t3) * to.Value + (t3 - t2) * length * to.Slope;
        }
        return points[^1].Value;
    }

    /// <summary>Converts the curve to an easing function, which fits it to the length of a motion. The curve's last value doesn't have to be 1.</summary>
    public Ease AsEase() => new(share => At(float.Lerp(points[0].Time, points[^1].Time, share)));
}
