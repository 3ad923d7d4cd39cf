/*
 * Shows 115 level buttons on pages that can be swiped sideways. Show puts the demo on the canvas
 * as a trait and names that canvas as the listener of the scroll page, which then calls back into
 * the demo. OnUpdateLevel fills a button, and the two page callbacks keep the title in step with
 * the page. As buttons are reused, a callback must set everything that depends on the level.
 */
using Coppermere.OldToolkit;
using Coppermere.Stage;
using Custom;
using VelModule.SpriteRoot;

namespace Coppermere.Gallery.Old;

/// <summary>Pages of level buttons. The list creates only three pages and reuses them.</summary>
internal sealed class LevelsDemo : Trait, IScrollLevel
{
    private const int Levels = 115;
    /// <summary>
    /// Compared with indices that start at 0: indices 0 to 33 are open, which is the 33 cleared
    /// levels and the next one.
    /// </summary>
    private const int Cleared = 33;
    /// <summary>
    /// Must equal PackageWidth times PackageHeight below, 4 * 5, or the title and the number of
    /// pages no longer fit the buttons.
    /// </summary>
    private const int PerPage = 20;

    private static readonly TextStyle Locked = new("on gray", Color.White, Color.Parse("#5F6F8C"));

    private readonly TitleHolder _title = new(new(560, 202, 0, 510), 52);

    public static void Show(Thing canvas)
    {
        var (world, demo) = (canvas.World, new LevelsDemo());
        canvas.Add(new Thing("Land", new Image("bg_play_beach_wide")));
        canvas.Add(demo._title);
        canvas.Add((Trait)demo);

        var (content, background) = (new Thing("Content"), new UIItem { RegisterPressFromChildren = true, IsHoverEnabled = true });
        var pages = new UIScrollPage
        {
            EventListener = canvas,
            LevelPrefab = world.Templates.Add("old level", MakeLevel),
            LevelSize = new(1.34f, 1.18f),
            PackageMargin = new(0.3f, 0.5f),
            PackageOffset = new(0, -0.25f),
            PackageWidth = 4,
            PackageHeight = 5,
            Icons = new(
                world.Templates.Add("dot of the current page", () => MakeDot("star_full")),
                world.Templates.Add("dot of another page", () => MakeDot("star_empty")),
                Spacing: 0.7f, Margin: 0.7f),
        };
        var area = new ScrollableArea(content, background) { ScrollAxis = ScrollAxis.Horizontal };
        world.Scenes.Active.Root.Add(new Thing("Pages", new Box(7.2f, 9), background, area, pages) { content });
        // Rounds up, so that a partly filled page counts: (115 + 19) / 20 = 6, and the last page
        // holds 15 levels.
        pages.PageCount = (Levels + PerPage - 1) / PerPage;
        TaskManager.DoSecondsAfter(() => Finger.Draw(world, [new(2.5f, 3.2f), new(-1, 3.2f)], 0.25f).Forget(), 0.6f);
    }

    public void OnChangedPage(UIScrollPage scrollPage, Thing page, int index) => ShowTitle(index);

    /// <summary>
    /// A page can be refreshed while another one is current, so the title changes only if the
    /// indices match.
    /// </summary>
    public void OnUpdatePage(UIScrollPage scrollPage, Thing page, int index)
    {
        if (scrollPage.PageIndex == index) ShowTitle(index);
    }

    /// <summary>
    /// The index runs on across the pages, as it is compared with the total. The result says
    /// whether the level exists: on the last page, indices 115 to 119 return false.
    /// </summary>
    public bool OnUpdateLevel(UIScrollPage scrollPage, Thing item, int pageIndex, int levelIndex)
    {
        var isOpen = levelIndex <= Cleared;
        item.Find<Image>()!.Picture = World.Pictures[isOpen ? "btn_stage_orange" : "btn_stage_gray"];
        // Hidden things are searched too, so the label is also found while its button is switched
        // off.
        var number = item.FindBelow<Label>(hiddenToo: true)!;
        (number.Text, number.Style) = ($"{levelIndex + 1}", isOpen ? GameText.OnOrange : Locked);
        return levelIndex < Levels;
    }

    private static Thing MakeLevel()
    {
        // Centres the number on a point marked in the picture: the box is 120 by 60, so half of
        // each is subtracted.
        var number = World.Current.Pictures["btn_stage_gray"].MarkedPoints[3];
        return new Thing("Level", new Box(134, 118), new Image("btn_stage_gray"),
            new UIItem { IsChildOfAnotherUIItem = true }, new UIColorUpDown { IsChildTween = true })
        {
            new Thing("Number", Box.BottomLeft(120, 60, number.X - 60, number.Y - 30), new Label("", 46, GameText.OnOrange)),
        }.Small();
    }

    private static Thing MakeDot(string picture) => new Thing("Dot", new Box(54, 54), new Image(picture) { Shape = ImageShape.Fitted }).Small();

    /// <summary>
    /// Pages count from 0. Page 0 reads "Levels 1 to 20", and page 5 reads "Levels 101 to 115",
    /// because the end is capped at the total.
    /// </summary>
    private void ShowTitle(int page) =>
        _title.SetTitle($"Levels {page * PerPage + 1} to {Math.Min(Levels, (page + 1) * PerPage)}", ThemeHelper.Themes[Difficulty.NORMAL]);
}
