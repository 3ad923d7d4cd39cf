namespace Coppermere.OldToolkit.Tests.Common;

public sealed class ScrollViewTests : StageFixture
{
    /// <summary>The row has five items, four units apart.</summary>
    [TestCase(0, -1.2f, -1.2f, 1)]
    [TestCase(0, -0.8f, -0.8f, 0)]
    [TestCase(0, 2, 1, 0)] // there is no item on this side, so the row moves only half as far as the finger
    [TestCase(1, 1.5f, -2.5f, 0)]
    [TestCase(0, -0.1f, 0, 0)] // a drag shorter than the margin is ignored
    public void Drag_leads_to_the_neighbor_or_back(int first, float pull, float moved, int finalIndex)
    {
        var view = Make();
        view.SetScrollIndex(first, 0);
        World.Input.ReportDown(Vector2.Zero);
        Step();
        World.Input.ReportMove(new(pull, 0));
        Step();
        Assert.That(view.ItemRoot.Position.X, Is.EqualTo(moved).Within(0.001f));
        World.Input.ReportUp(new(pull, 0));
        Step(180);
        Assert.That((view.GetScrollIndex(), view.ItemRoot.Position.X), Is.EqualTo((finalIndex, finalIndex * -4f)));
    }

    [Test]
    public void Long_drag_passes_an_item_and_vertical_drag_is_ignored()
    {
        var view = Make();
        World.Input.ReportDown(new(3, 0));
        Step();
        World.Input.ReportMove(new(2, 2.9f));
        Step();
        Assert.That(view.ItemRoot.Position.X, Is.Zero);
        World.Input.ReportMove(new(-2, 0));
        Step();
        World.Input.ReportMove(new(-3, 0));
        Step();
        Assert.That((view.GetScrollIndex(), view.ItemRoot.Position.X), Is.EqualTo((1, -5f)));
    }

    [Test]
    public void Raises_events_when_it_moves_and_rests()
    {
        var (view, log) = (Make(), new List<string>());
        view.OnScroll = _ => log.Add("scrolls");
        view.OnScrollEnd = scrolled => log.Add($"rests on {scrolled.GetScrollIndex()}");
        view.SetScrollIndex(7, 0);
        Assert.That(log, Is.EqualTo(new[] { "scrolls", "rests on 4" }));
    }

    private ScrollView Make()
    {
        var root = new Thing("Root");
        for (var i = 0; i < 5; i++) root.Add(new Thing($"{i}") { Position = new(4 * i, 0) });
        var view = new ScrollView { ItemRoot = root, Items = [.. root.Children], Margin = 0.2f };
        Add(new Thing("View", new Box(7, 7), view) { root });
        Step();
        return view;
    }
}
