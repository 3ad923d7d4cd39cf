namespace Coppermere.SpareParts.Tests;

public sealed class SplineTests
{
    // A straight line to the right, made of a short and a long curve that both start and end slowly.
    private static readonly Vector2[] Points = [new(0, 0), new(0, 0), new(30, 0), new(30, 0), new(30, 0), new(300, 0), new(300, 0)];

    [TestCase(false, 0, 100, 200, 300)]
    [TestCase(true, 0, 75, 150, 225)]
    public void Things_are_placed_at_equal_distances(bool loops, params int[] positions)
    {
        var spline = new BezierSpline(Points) { Loop = loops };
        var decorator = new SplineDecorator(spline, 2, () => new("flower"), () => new("stone")) { LookForward = true, Offset = new(0, 5) };
        var path = new Thing("path", spline, decorator) { Position = new(10, 0), Angle = 90 };
        decorator.Build();
        Assert.That(path.Children.Select(item => item.Name), Is.EqualTo(new[] { "flower_0", "stone_1", "flower_2", "stone_3" }));
        for (var i = 0; i < positions.Length; i++)
        {
            Assert.That(path.Children[i].WorldPosition.X, Is.EqualTo(10).Within(0.01));
            Assert.That(path.Children[i].WorldPosition.Y, Is.EqualTo(positions[i] + 5).Within(1));
            Assert.That(Math.Abs(path.Children[i].Angle), Is.LessThan(0.01));
        }
        decorator.Clear();
        Assert.That(path.Children, Is.Empty);
    }
}
