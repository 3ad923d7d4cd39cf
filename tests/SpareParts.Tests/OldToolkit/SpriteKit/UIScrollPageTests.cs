using VelModule.SpriteRoot;

namespace Coppermere.OldToolkit.Tests.SpriteKit;

public sealed class UIScrollPageTests : StageFixture
{
    [Test]
    public void Three_pages_are_reused_and_filled_by_the_listener()
    {
        var listener = new Listener();
        var pages = Make(new()
        {
            EventListener = Add(new("Listener", listener)),
            LevelPrefab = World.Templates.Add("Level", () => new("Level")),
            Icons = new(World.Templates.Add("CurrentIcon", () => new("CurrentIcon")), World.Templates.Add("OtherIcon", () => new("OtherIcon"))),
        });
        pages.PageCount = 4;
        Assert.That(ShownPages(pages), Is.EqualTo("Page0 Page1"));

        listener.Levels.Clear();
        pages.ChangePage(2, animate: false, 0);
        Assert.That(ShownPages(pages), Is.EqualTo("Page1 Page2 Page3"));
        Assert.That((listener.Levels.Count, listener.Levels.Contains((2, 58)), listener.Levels.Contains((3, 100))), Is.EqualTo((75, true, false)));
        var icons = pages.Thing.Child("PageIcons")!.Children.OrderBy(icon => icon.Position.X).Select(icon => (icon.Name, icon.Position.X));
        Assert.That(icons, Is.EqualTo(new[] { ("OtherIcon", -0.75f), ("OtherIcon", -0.25f), ("CurrentIcon", 0.25f), ("OtherIcon", 0.75f) }));
    }

    /// <summary>The drag starts on the first of five pages.</summary>
    /// <param name="isHidden">The list is hidden when the finger is lifted.</param>
    [TestCase(-1.5f, 40, 1)]
    [TestCase(-0.5f, 40, 0)]
    [TestCase(-0.5f, 4, 1)] // a quick flick turns the page even if the drag is short
    [TestCase(1.5f, 40, 0)]
    [TestCase(-1.5f, 40, 1, true)]
    public void Swipe_ends_on_a_page(float pull, int frames, int page, bool isHidden = false)
    {
        var pages = MakeFivePages();
        Drag(pull, frames);
        pages.Thing.Active = !isHidden;
        World.Input.ReportUp(new(pull, 0));
        Step();
        pages.Thing.Active = true;
        Step(120);
        var content = pages.Thing.Find<ScrollableArea>()!.Content;
        Assert.That((pages.PageIndex, pages.IsTweening(), MathF.Round(content.Position.X, 2)),
            Is.EqualTo((page, false, MathF.Round(-page * World.Screen.X, 2))));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void Page_chosen_by_code_during_a_drag_stays(bool animate)
    {
        var pages = MakeFivePages();
        Drag(-3, frames: 40);
        pages.ChangePage(2, animate, 0.3f);
        World.Input.ReportUp(new(-3, 0));
        Step(120);
        Assert.That((pages.PageIndex, pages.Thing.Find<ScrollableArea>()!.Content.Position.X), Is.EqualTo((2, -2 * World.Screen.X)));
    }

    [Test]
    public void List_flung_back_from_beyond_its_end_returns_to_the_page()
    {
        var pages = MakeFivePages();
        World.Input.ReportDown(Vector2.Zero);
        foreach (var x in new[] { 1, 2, 3, 2, 1 })
        {
            World.Input.ReportMove(new(x, 0));
            Step(2);
        }
        World.Input.ReportUp(new(1, 0));
        Step(300);
        Assert.That(pages.Thing.Find<ScrollableArea>()!.Content.Position.X, Is.Zero);
    }

    private static string ShownPages(UIScrollPage pages) =>
        string.Join(' ', pages.Thing.Find<ScrollableArea>()!.Content.Children.Where(page => page.Active).Select(page => page.Name));

    private UIScrollPage MakeFivePages() => Make(new() { CustomPages = [.. Enumerable.Range(0, 5).Select(i => new Thing($"{i}"))] });

    private UIScrollPage Make(UIScrollPage pages)
    {
        var (content, background) = (new Thing("Content"), new UIItem { IsHoverEnabled = true });
        foreach (var page in pages.CustomPages ?? []) content.Add(page);
        Add(new Thing("List", new Box(7, 10), background, new ScrollableArea(content, background) { ScrollAxis = ScrollAxis.Horizontal }, pages) { content });
        Step();
        return pages;
    }

    private sealed class Listener : Trait, IScrollLevel
    {
        public HashSet<(int Page, int Level)> Levels { get; } = [];

        public void OnChangedPage(UIScrollPage scrollPage, Thing page, int index) { }

        public void OnUpdatePage(UIScrollPage scrollPage, Thing page, int index) { }

        public bool OnUpdateLevel(UIScrollPage scrollPage, Thing item, int pageIndex, int levelIndex) => Levels.Add((pageIndex, levelIndex));
    }
}
