using System.Numerics;

namespace Coppermere.Stage;

/// <summary>Lays things along a line, all as far apart, as its thing's children.</summary>
/// <param name="spline">The line.</param>
/// <param name="frequency">How often the items come, one after another.</param>
/// <param name="items">Each makes a new thing.</param>
public sealed class SplineDecorator(BezierSpline spline, int frequency, params Func<Thing>[] items) : Trait
{
    /// <summary>They are turned the way that the line goes.</summary>
    public bool LookForward { get; init; }

    /// <summary>From the line, in the world.</summary>
    public Vector2 Offset { get; init; }

    public void Build()
    {
        var count = frequency * items.Length;
        var gaps = spline.Loop || count == 1 ? count : count - 1;
        for (var i = 0; i < count; i++)
        {
            var (item, time) = (items[i % items.Length](), spline.GetTimeByDistance((float)i / gaps));
            item.Name = $"{item.Name}_{i}";
            Thing.Add(item);
            item.WorldPosition = spline.GetPoint(time) + Offset;
            if (LookForward && spline.GetDirection(time) is var way && way != Vector2.Zero) item.WorldAngle = MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
        }
    }

    public void Clear()
    {
        Thing.Clear();
    }
}
