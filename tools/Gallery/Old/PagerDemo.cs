using System.Numerics;
using Coppermere.Stage;
using Custom;
using VelModule;
using VelModule.Utility;

namespace Coppermere.Gallery.Old;

/// <summary>Pages of level buttons that snap, and a list that creates only its visible rows.</summary>
internal sealed class PagerDemo(Mask mask) : IScrollRectLevel, IAutoContentGenerator
{
    private const int Columns = 4;
    private const int Rows = 5;
    private const float RowHeight = 130;

    /// <summary>Shows the pages, and swipes to the second one.</summary>
    public static void ShowPages(Thing canvas)
    {
        var (content, pictures) = (new Thing("Content"), canvas.World.Pictures);
        var pager = new HorizontalScrollRectSnap(content)
        {
            ActiveIcon = pictures["star_full"], DeactiveIcon = pictures["star_empty"],
            IndicatorInterval = 12, IndicatorOffset = 60, ItemIndicatorAlign = ITEM_INDICATOR_ALIGN.BOTTOM,
        };
        var levels = new ScrollRectLevel(content, new("Level", MakeLevel)) { EventListener = new PagerDemo(new(pictures.Plain)) };
        canvas.Add(new Thing("Land", new Image("bg_play_hill_wide")));
        canvas.Add(new Thing("Pager", new Box(Canvas.Width, 860), pager, levels) { content });
        levels.Rebuild(pageCount: 4, Columns, Rows);
        Finger.Draw(canvas.World, [new(2, 0), new(-1, 0)], 0.15f).Forget();
    }

    /// <summary>Shows the middle of a list with ten thousand rows.</summary>
    public static void ShowRows(Thing canvas)
    {
        canvas.Add(new Panel(new(620, 1010, 0, -20)) { Title = "Ten thousand days" });
        var (list, scroll) = (new Thing("List", new Box(560, 800, 0, -50)), new Scroll(Vector2.UnitY));
        var mask = new Mask(canvas.World.Pictures.Plain) { Place = Rect.Around(Vector2.Zero, new(560, 800)) };
        var rows = new VerticalAutoContent(scroll);
        foreach (var trait in (Trait[])[scroll, rows, mask]) list.Add(trait);
        canvas.Add(list);
        rows.SetGenerator(new PagerDemo(mask));
        scroll.JumpTo(5000.4f * RowHeight);
    }

    public void OnUpdatePage(int pageIndex, Thing page) { }

    public void OnUpdateLevel(int pageIndex, int levelIndex, Thing level) => level.FindBelow<Label>()!.Text = $"{pageIndex * Columns * Rows + levelIndex + 1}";

    public Thing OnInstantiate() => new("Row", new Box(550, 118), new Image("list_row") { Clipping = new(mask) })
    {
        new Thing("Day", Box.Left(500, 60, x: 40), new Label("", 38, GameText.OnCream) { Align = Align.Left, Clipping = new(mask) }),
    };

    public void OnUpdateItemInfo(int index, Thing item) => item.FindBelow<Label>()!.Text = $"Day {index + 1}";

    public void OnRelease(Thing item) => item.Destroy();

    public float GetTotalSize() => 10_000 * RowHeight;

    public float GetSize(int index) => RowHeight;

    private static Thing MakeLevel() => new("Level", new Box(134, 118), new Image("btn_stage_orange"))
    {
        new Thing("Number", Box.Fill(), new Label("", 46, GameText.OnOrange)),
    };
}
