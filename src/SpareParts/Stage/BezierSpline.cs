using System.Numerics;

namespace Coppermere.Stage;

/// <summary>Smooth path through the world, made of curves. Each curve starts where the previous one ends.</summary>
/// <param name="points">In the thing's own units: the start, and then two control points and the end of each curve.</param>
public sealed class BezierSpline(params Vector2[] points) : Trait
{
    private const int StepsInCurve = 20; // number of straight lines that approximate a curve to measure its length

    private float[]? _distances;

    /// <summary>The path ends where it starts.</summary>
    public bool Loop { get; init; }

    private int CurveCount => (points.Length - 1) / 3;

    /// <param name="t">From 0 to 1. Each curve takes an equal part of this range, however long it is.</param>
    public Vector2 GetPoint(float t) => Thing.PointToWorld(PointAt(t));

    /// <summary>Returns the velocity of a point that moves along each curve in one second.</summary>
    /// <inheritdoc cref="GetPoint"/>
    public Vector2 GetVelocity(float t)
    {
        var (curve, u) = CurveAt(t);
        var v = 1 - u;
        var velocity = 3 * v * v * (curve[1] - curve[0]) + 6 * v * u * (curve[2] - curve[1]) + 3 * u * u * (curve[3] - curve[2]);
        return Thing.PointToWorld(velocity) - Thing.WorldPosition;
    }

    /// <summary>Returns a vector of length 1, or zero where the path has no direction.</summary>
    /// <inheritdoc cref="GetPoint"/>
    public Vector2 GetDirection(float t) => GetVelocity(t) is var velocity && velocity.Length() > 1e-5f ? Vector2.Normalize(velocity) : Vector2.Zero;

    /// <param name="distance">Distance from the start, as a share of the whole length.</param>
    public Vector2 GetPointByDistance(float distance) => GetPoint(GetTimeByDistance(distance));

    /// <summary>Returns t at this distance, for <see cref="GetPoint"/> and <see cref="GetDirection"/>.</summary>
    /// <inheritdoc cref="GetPointByDistance"/>
    public float GetTimeByDistance(float distance)
    {
        var distances = _distances ??= BuildDistanceArray();
        if (distance >= 1) return 1;
        var next = Math.Max(1, Array.FindIndex(distances, passed => passed > distance));
        var (from, to) = (distances[next - 1], distances[next]);
        return (next - 1 + Math.Max(0, distance - from) / (to - from)) / (distances.Length - 1);
    }

    /// <summary>Returns the distance from the start after each of many equal time steps, as a share of the whole length.</summary>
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
        var v = 1 - u;
        return v * v * v * curve[0] + 3 * v * v * u * curve[1] + 3 * v * u * u * curve[2] + u * u * u * curve[3];
    }

    /// <summary>Returns the four points of a curve, and the position on it from 0 to 1.</summary>
    private (ArraySegment<Vector2> Curve, float Passed) CurveAt(float t)
    {
        var passed = Math.Clamp(t, 0, 1) * CurveCount;
        var index = Math.Min((int)passed, CurveCount - 1);
        return (new(points, 3 * index, 4), passed - index);
    }
}
