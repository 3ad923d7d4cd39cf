using System.Numerics;

namespace Coppermere.Stage.Tests;

public sealed class ScrollPageTests
{
    // There are three pages, and the middle one is visible at the start.
    [TestCase(-1, 8, 2, TestName = "A flick to the left leads to the next page")]
    [TestCase(1, 8, 0, TestName = "A flick to the right leads to the previous page")]
    [TestCase(-1, 60, 1, TestName = "A short slow drag returns to the same page")]
    [TestCase(-6, 60, 2, TestName = "A slow drag over half a page leads to the next page")]
    [TestCase(-20, 8, 2, TestName = "A long drag stops at the last page")]
    public void A_drag_ends_on_a_whole_page(float distance, int frames, int page)
    {
        using var world = new World();
        var pages = new ScrollPage();
        var thing = new Thing("pages", Box.Fill(), new TouchArea(), pages) { Page(), Page(), Page() };
        world.Scenes.Persistent.Root.Add(new Thing("canvas", new Canvas()) { thing });
        pages.CurrentIndex = 1;
        var moves = new List<int>();
        pages.OnMoveTo += moves.Add;

        world.Input.ReportDown(default);
        for (var i = 0; i <= frames; i++)
        {
            world.Input.ReportMove(new(distance * i / frames, 0));
            world.Step();
        }
        world.Input.ReportUp(new(distance, 0));
        for (var i = 0; i < 120; i++) world.Step();

        Assert.That(thing.Children.Select(page => page.Active), Is.EqualTo(Enumerable.Range(0, 3).Select(i => i == page)));
        Assert.That(thing.Children[page].Position, Is.EqualTo(Vector2.Zero));
        Assert.That(moves, Is.EqualTo(page == 1 ? [] : new[] { page }));
    }

    [Test]
    public void Pages_can_have_different_widths_and_report_when_they_appear()
    {
        using var world = new World();
        var events = new List<string>();
        var pages = new ScrollPage { ContentSize = ScrollPage.CONTENT_SIZE.LOCAL, PageGap = 20 };
        pages.OnAppearPage += (index, page) => events.Add($"+{index} {page.Name}");
        pages.OnDisappearPage += (index, page) => events.Add($"-{index} {page.Name}");
        var thing = new Thing("pages", new Box(400, 400), pages, new Mask(world.Pictures.Plain));
        world.Scenes.Persistent.Root.Add(new Thing("canvas", new Canvas()) { thing });
        Assert.That(pages.CurrentIndex, Is.EqualTo(-1));

        foreach (var (name, width) in new[] { ("wide", 400), ("narrow", 200), ("last", 300) }) pages.AddPage(new(name, new Box(width, 100)));
        Assert.That(Places(), Is.EqualTo(new[] { 0, 320, 590 }));
        pages.MoveNext();
        Assert.That(Places(), Is.EqualTo(new[] { -320, 0, 270 }));
        pages.MoveNext();
        pages.MoveNext();
        Assert.That((pages.CurrentIndex, string.Join(", ", events)), Is.EqualTo((2, "+0 wide, +1 narrow, +2 last, -0 wide")));

        Assert.That(pages.RemovePage(2)?.Name, Is.EqualTo("last"));
        Assert.That(Places(), Is.EqualTo(new[] { -320, 0 }), "the remaining pages are shown");

        IEnumerable<float> Places() => thing.Children.Select(page => page.Position.X);
    }

    private static Thing Page() => new("page", Box.Fill());
}
