using System.Numerics;

namespace Coppermere.Stage;

/// <summary>A smooth line through the world: curves, each of which begins where the one before ends.</summary>
/// <param name="points">In the thing's own units: the start, and then for each curve two points that pull it their way, and its end.</param>
public sealed class BezierSpline(params Vector2[] points) : Trait
{
    private const int StepsInCurve = 20; // by which its length is measured

    private float[]? _distances;

    /// <summary>It ends where it begins.</summary>
    public bool Loop { get; init; }

    private int CurveCount => (points.Length - 1) / 3;

    /// <param name="t">From 0 to 1. Each curve takes the same share of that, however long it is.</param>
    public Vector2 GetPoint(float t) => Thing.PointToWorld(PointAt(t));

    /// <summary>Whereto it goes on, and how fast.</summary>
    /// <inheritdoc cref="GetPoint"/>
    public Vector2 GetVelocity(float t)
    {
        var (curve, u) = CurveAt(t);
        var rest = 1 - u;
        var velocity = 3 * rest * rest * (curve[1] - curve[0]) + 6 * rest * u * (curve[2] - curve[1]) + 3 * u * u * (curve[3] - curve[2]);
        return Thing.PointToWorld(velocity) - Thing.WorldPosition;
    }

    /// <summary>One unit long; zero where the line stands still.</summary>
    /// <inheritdoc cref="GetPoint"/>
    public Vector2 GetDirection(float t) => GetVelocity(t) is var velocity && velocity.Length() > 1e-5f ? Vector2.Normalize(velocity) : Vector2.Zero;

    /// <param name="distance">From the start, as a share of the whole length.</param>
    public Vector2 GetPointByDistance(float distance) => GetPoint(GetTimeByDistance(distance));

    /// <summary>What <see cref="GetPoint"/> and <see cref="GetDirection"/> have to be told for the same point.</summary>
    /// <inheritdoc cref="GetPointByDistance"/>
    public float GetTimeByDistance(float distance)
    {
        var distances = _distances ??= BuildDistanceArray();
        if (distance >= 1) return 1;
        var next = Math.Max(1, Array.FindIndex(distances, passed => passed > distance));
        var (from, to) = (distances[next - 1], distances[next]);
        return (next - 1 + Math.Max(0, distance - from) / (to - from)) / (distances.Length - 1);
    }

    /// <summary>How far it is from the start after each of many equal steps of time, as a share of the whole length.</summary>
    private float[] BuildDistanceArray()
    {
        var distances = new float[CurveCount * StepsInCurve + 1];
        var steps = distances.Length - 1;
        for (var i = 1; i <= steps; i++)
            distances[i] = distances[i - 1] + Vector2.Distance(PointAt((i - 1f) / steps), PointAt((float)i / steps));
        return [.. distances.Select(distance => distance / distances[^1])];
    }

    private Vector2 PointAt(float t)
    {
        var (curve, u) = CurveAt(t);
        var rest = 1 - u;
        return rest * rest * rest * curve[0] + 3 * rest * rest * u * curve[1] + 3 * rest * u * u * curve[2] + u * u * u * curve[3];
    }

    /// <summary>The four points of a curve, and the share of it that has passed.</summary>
    private (ArraySegment<Vector2> Curve, float Passed) CurveAt(float t)
    {
        var passed = Math.Clamp(t, 0, 1) * CurveCount;
        var index = Math.Min((int)passed, CurveCount - 1);
        return (new(points, 3 * index, 4), passed - index);
    }
}
