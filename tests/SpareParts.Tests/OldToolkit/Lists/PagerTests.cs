/*
 * Checks where a horizontal pager comes to rest, and how a builder of level pages fills and reuses
 * its parts. MakePager puts a pager with numbered pages on the stage. The tests then drag it with
 * the pointer or call Move, Next, Prev and Refresh, and step frames until the motion has ended.
 * Results are read from the content's X, which is minus the page index times PageWidth, and from
 * the indices passed to OnChangeItem. The class itself listens to the level builder and collects
 * its calls in _levels.
 */
using VelModule;

namespace Coppermere.OldToolkit.Tests.Lists;

public sealed class PagerTests : StageFixture, IScrollRectLevel
{
    private const int PageWidth = 600;

    private readonly List<string> _levels = [];

    /// <summary>The drag starts on the second of four pages.</summary>
    /// <param name="pull">Length of the drag, in page widths.</param>
    /// <param name="isHidden">The pager is hidden when the finger is lifted.</param>
    [TestCase(-0.55f, 5, 2)] // a swipe turns exactly one page, however long it is
    [TestCase(0.3f, 5, 0)]
    [TestCase(-0.4f, 60, 1)]
    [TestCase(-0.6f, 60, 2)]
    [TestCase(-1.6f, 60, 3)]
    [TestCase(-0.6f, 60, 2, true)]
    public void Drag_ends_on_a_page(float pull, int frames, int page, bool isHidden = false)
    {
        var (pager, content) = MakePager(pages: 4);
        var changes = new List<int>();
        // Moving to page 1 before the handler is attached keeps this jump out of the recorded
        // changes.
        pager.Move(1, immediately: true);
        pager.OnChangeItem += (index, _) => changes.Add(index);
        // The pull is turned into world units: -0.55 pages are -330 pixels, divided by
        // Picture.PerWorldUnit.
        Drag(pull * PageWidth / Picture.PerWorldUnit, frames);
        pager.Thing.Active = !isHidden;
        World.Input.ReportUp(World.Input.Pointer);
        Step();
        pager.Thing.Active = true;
        Step(60);
        // Returning to page 1 must report no change, while page 2 must give X = -1200 and the
        // single entry "2".
        Assert.That((content.Position.X, string.Join(' ', changes)), Is.EqualTo((-page * PageWidth, page == 1 ? "" : $"{page}")));
    }

    [Test]
    public void Pager_hidden_during_a_drag_keeps_a_page_chosen_by_code()
    {
        var (pager, content) = MakePager(pages: 4);
        Drag(-0.6f * PageWidth / Picture.PerWorldUnit, frames: 60);
        pager.Thing.Active = false;
        // The drag alone would lead to page 1, so ending at -1800 shows that the explicit choice
        // wins.
        pager.Move(3);
        pager.Thing.Active = true;
        Step(60);
        Assert.That(content.Position.X, Is.EqualTo(-3 * PageWidth));
    }

    [Test]
    public void Pager_stops_at_the_first_and_last_page()
    {
        var (pager, content) = MakePager(pages: 2);
        pager.Next(immediately: true);
        // With two pages the second call has nowhere to go, so X must stay at -600.
        pager.Next(immediately: true);
        Assert.That(content.Position.X, Is.EqualTo(-PageWidth));
        pager.Prev(immediately: true);
        pager.Prev();
        Assert.That((content.Position.X, pager.TargetItem?.Name), Is.EqualTo((0, "0")));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void Pager_shows_the_last_page_when_the_current_one_is_removed(bool isMoving)
    {
        var (pager, content) = MakePager(pages: 3);
        pager.Move(2, immediately: !isMoving);
        // One frame lets the animated case get under way, so the page disappears while the pager
        // is still moving towards it.
        Step();
        var changes = new List<int>();
        pager.OnChangeItem += (index, _) => changes.Add(index);
        content.Children[2].DestroyNow();
        pager.Refresh();
        Step(60);
        Assert.That((content.Position.X, string.Join(' ', changes)), Is.EqualTo((-PageWidth, "1")));
    }

    [Test]
    public void Rebuilding_level_pages_reuses_existing_parts()
    {
        var (pager, content) = MakePager(pages: 0);
        var pages = new ScrollRectLevel(content, new("Level", () => new("Level", new Box(50, 50)))) { EventListener = this };
        pager.Thing.Add(pages);
        pages.Rebuild(2, 3, 4);
        // Two pages of four rows with three cells give 24 callbacks, numbered per page: the 14th
        // (i = 13) is "1:1".
        Assert.That((Shown(), string.Join(' ', _levels)),
            Is.EqualTo(("Page 0: 3 3 3 3, Page 1: 3 3 3 3", string.Join(' ', Enumerable.Range(0, 24).Select(i => $"{i / 12}:{i % 12}")))));
        pages.Rebuild(1, 2, 2);
        // The second page is hidden but kept, so the content still has two children.
        Assert.That((Shown(), content.Children.Count), Is.EqualTo(("Page 0: 2 2", 2)));

        string Shown() => string.Join(", ", content.Children.Where(page => page.Active).Select(page =>
            $"{page.Name}: {string.Join(' ', page.Children.Where(row => row.Active).Select(row => row.Children.Count(cell => cell.Active)))}"));
    }

    public void OnUpdatePage(int pageIndex, Thing page) { }

    public void OnUpdateLevel(int pageIndex, int levelIndex, Thing level) => _levels.Add($"{pageIndex}:{levelIndex}");

    private (HorizontalScrollRectSnap Pager, Thing Content) MakePager(int pages)
    {
        var content = new Thing("Content");
        for (var i = 0; i < pages; i++) content.Add(new Thing($"{i}", new Box(PageWidth, 800)));
        var pager = new HorizontalScrollRectSnap(content);
        Add(new Thing("Canvas", new Canvas()) { new Thing("Pager", new Box(PageWidth, 800), pager) { content } });
        // The pager gets one frame in the finished tree before a test uses it.
        Step();
        return (pager, content);
    }
}
