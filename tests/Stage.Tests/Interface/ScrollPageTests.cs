using System.Numerics;

namespace Coppermere.Stage.Tests;

public sealed class ScrollPageTests
{
    // From the middle one of three pages.
    [TestCase(-1, 8, 2, TestName = "A short pull to the left is a flick and leads to the next page")]
    [TestCase(1, 8, 0, TestName = "A short pull to the right leads back")]
    [TestCase(-1, 60, 1, TestName = "A slow one comes back to the same page")]
    [TestCase(-6, 60, 2, TestName = "A slow one that shows more of the next page leads there")]
    [TestCase(-20, 8, 2, TestName = "Behind the last page there is nothing")]
    public void It_comes_to_rest_on_a_page(float way, int frames, int page)
    {
        using var world = new World();
        var pages = new ScrollPage();
        var thing = new Thing("pages", Box.Fill(), new TouchArea(), pages) { Page(), Page(), Page() };
        world.Scenes.Lasting.Root.Add(new Thing("canvas", new Canvas()) { thing });
        pages.CurrentIndex = 1;
        var moves = new List<int>();
        pages.Moved += moves.Add;

        world.Input.ReportDown(default);
        for (var i = 0; i <= frames; i++)
        {
            world.Input.ReportMove(new(way * i / frames, 0));
            world.Step();
        }
        world.Input.ReportUp(new(way, 0));
        for (var i = 0; i < 120; i++) world.Step();

        Assert.That(thing.Children.Select(page => page.Active), Is.EqualTo(Enumerable.Range(0, 3).Select(i => i == page)));
        Assert.That(thing.Children[page].Position, Is.EqualTo(Vector2.Zero));
        Assert.That(moves, Is.EqualTo(page == 1 ? [] : new[] { page }));
    }

    private static Thing Page() => new("page", Box.Fill());
}
