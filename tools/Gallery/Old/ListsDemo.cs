/*
 * Demonstrates two kinds of swipe list, each moved by a simulated finger. ShowScrolling builds 24
 * rows inside a mask and gives the scroll area its lengths once the list is in the scene.
 * ShowResting lines up posters in a ScrollView and names the selected one when scrolling ends. The
 * panels and titles lie on the canvas in interface units, while the lists go below the root of the
 * active scene in world units, which is why rows and posters are scaled with Small.
 */
using System.Numerics;
using Coppermere.OldToolkit;
using Coppermere.Stage;
using Custom;
using VelModule.SpriteRoot;

namespace Coppermere.Gallery.Old;

/// <summary>Lists of the old toolkit with swipe scrolling. They use world units: one world unit is a hundred interface units.</summary>
internal static class ListsDemo
{
    /// <summary>
    /// The order is tied to the letters "rygbpo" in MakeRow, which pick the picture by the same
    /// index. Change both together.
    /// </summary>
    private static readonly string[] Fruits = ["Strawberry", "Lemon", "Pear", "Blueberry", "Grapes", "Orange"];

    /// <summary>Shows a list that is pulled beyond its start, released, and scrolled with a quick swipe.</summary>
    public static void ShowScrolling(Thing canvas)
    {
        // A row takes 1.3 units, and its picture is 118 interface units or 1.18 high, which leaves
        // a gap of 0.12.
        const float height = 8.6f, row = 1.3f;
        const int rows = 24;
        canvas.Add(new Panel(new(620, 1010, 0, -20)) { Title = "Fruit shop" });

        var (content, background) = (new Thing("Content"), new UIItem { RegisterPressFromChildren = true, IsHoverEnabled = true });
        for (var i = 0; i < rows; i++)
        {
            content.Add(MakeRow(i).Small());
            // The content has its origin at the top edge, and rows go down from there: the first
            // centre is at -0.65, the second at -1.95.
            content.Children[i].Position = new(0, -(i + 0.5f) * row);
        }
        var area = new ScrollableArea(content, background) { CreateAutoScrollBar = true };
        var mask = new Mask(canvas.World.Pictures.Plain) { Place = Rect.Around(Vector2.Zero, new(5.6f, height)) };
        // The area sits half the height above the centre, at 4.3, so the first row starts at the
        // top edge of the mask.
        var list = new Thing("List", new Box(5.6f, height), background, mask) { new Thing("Area", area) { Position = new(0, height / 2) } };
        list.Children[0].Add(content);
        list.Position = new(0, -0.6f);
        // Clipping is set on each drawable, so this has to run after the rows are added. A row
        // added later would need it too.
        foreach (var part in content.FindAllBelow<Drawable>(hiddenToo: true)) part.Clipping = new(mask);
        canvas.World.Scenes.Active.Root.Add(DemoScreen.Make("Shop", new SortGroup(), list));
        // The content is 24 * 1.3 = 31.2 long and the window 8.6, so 22.6 units remain to scroll.
        area.SetLengths(rows * row, height);
        Move(canvas.World).Forget();
    }

    /// <summary>Shows posters of all lands. The list always snaps to one of them.</summary>
    public static void ShowResting(Thing canvas)
    {
        // Each name serves three purposes: part of a picture's name, the name of the thing, and
        // the title. Its position must match that of the item in the view.
        string[] lands = ["village", "hill", "valley", "beach", "sea", "canyon", "dessert"];
        var root = new Thing("Root");
        for (var i = 0; i < lands.Length; i++)
        {
            var poster = new Thing("Poster", new Box(400, 680), new Image("panel"))
            {
                new Thing("Land", Box.Fill(34, 40, 34, 34), new Image($"bg_play_{lands[i]}")),
            };
            // The poster is scaled inside an unscaled thing, so the list works with plain world
            // positions. A poster is 4 units wide and the step is 4.4, which leaves a gap of 0.4.
            root.Add(new Thing(lands[i]) { poster.Small() });
            root.Children[i].Position = new(4.4f * i, 0);
        }
        var name = new TitleHolder(new(560, 202, 0, 470), 52);
        canvas.Add(name);
        var view = new ScrollView { ItemRoot = root, Items = [.. root.Children], Margin = 0.1f, BounceBackSpeed = 3, OnScrollEnd = ShowName };
        canvas.World.Scenes.Active.Root.Add(new Thing("View", new Box(7.2f, 8), view) { root });
        Finger.Draw(canvas.World, [new(2, 0), new(0.2f, 0)], 0.4f).Forget();

        void ShowName(ScrollView view)
        {
            var selected = lands[view.GetScrollIndex()];
            name.SetTitle(char.ToUpperInvariant(selected[0]) + selected[1..], ThemeHelper.Themes[Difficulty.NORMAL]);
        }
    }

    /// <summary>
    /// Fruits repeat after six rows. The count is 7 plus a multiple of 5 below 40: row 1 shows 12,
    /// row 7 shows 42, and row 8 starts again at 7.
    /// </summary>
    private static Thing MakeRow(int number)
    {
        var fruit = number % Fruits.Length;
        return new("Row", new Box(550, 118), new Image("list_row"), new UIItem { IsChildOfAnotherUIItem = true }, new UIColorUpDown { IsChildTween = true })
        {
            new Thing("Fruit", Box.Left(84, 84, x: 24), new Image($"block_{"rygbpo"[fruit]}")),
            new Thing("Name", Box.Left(260, 60, x: 130), new Label(Fruits[fruit], 38, GameText.OnCream) { Align = Align.Left }),
            new Thing("Count", Box.Right(110, 60, x: 24), new Label($"{7 + number * 5 % 40}", 38, GameText.OnCream) { Align = Align.Right }),
        };
    }

    private static async Task Move(World world)
    {
        // Pulls down by 5 units while the list is at its start, so it is dragged beyond it. The
        // pause gives it time to return before the quick swipe up, 3 units in 0.15 seconds.
        await Finger.Draw(world, [new(0, 2), new(0, -3)], 0.9f);
        await world.Waits.Seconds(0.8f);
        await Finger.Draw(world, [new(0, -3), new(0, 0)], 0.15f);
    }
}
