using System.Numerics;

namespace Coppermere.Stage;

/// <summary>Places things along a path at equal distances, as children of its own thing.</summary>
/// <param name="frequency">Number of times that the sequence of items is repeated.</param>
/// <param name="items">Each function creates a new thing.</param>
public sealed class SplineDecorator(BezierSpline spline, int frequency, params Func<Thing>[] items) : Trait
{
    /// <summary>Turns the things in the direction of the path.</summary>
    public bool LookForward { get; init; }

    /// <summary>Distance from the path, in world units.</summary>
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
            if (LookForward && spline.GetDirection(time) is var direction && direction != Vector2.Zero)
                item.WorldAngle = MathF.Atan2(direction.Y, direction.X) * (180 / MathF.PI);
        }
    }

    /// <summary>Destroys all children of the decorator's thing, even those that it didn't create.</summary>
    public void Clear() => Thing.Clear();
}
