namespace Coppermere.OldToolkit.Tests.Common;

public sealed class GUIAnchor2Tests : StageFixture
{
    [TestCase(16f / 9, "left", 1 - 5 * 0.27778f, 2)]
    [TestCase(16f / 9, "right", 1 + 5 * 0.27778f, 2)]
    [TestCase(16f / 9, "left right", 1.18519f, 2)]
    [TestCase(16f / 9, "top", 1, 2)]
    [TestCase(1.5f, "left", 1, 2)]
    [TestCase(2.1f, "left", 1, 2)] // an aspect ratio above 2 is outside of the range that the layout adapts to
    [TestCase(9f / 16, "top", 1, 2 + 5 * 0.18519f)]
    [TestCase(9f / 16, "left top", 1, 2 + 5 * 0.18519f)]
    public void Things_follow_the_edges_of_the_view(float aspect, string edges, float x, float y)
    {
        World.Screen = new(10 * aspect, 10);
        var anchor = new GUIAnchor2 { Left = edges.Contains("left"), Right = edges.Contains("right"), Top = edges.Contains("top") };
        var thing = Add(new("Icon", anchor) { Position = new(1, 2) });
        Assert.That((thing.Position - new Vector2(x, y)).Length(), Is.LessThan(0.001f), $"{thing.Position}");
    }
}
