using System.Numerics;

namespace Coppermere.Stage.Tests;

public sealed class BoxTests
{
    private static readonly (string Name, Func<Box> Make, Rect Before, Rect After)[] Anchored =
    [
        ("middle", () => new(20, 10, 3, 4), new(-7, -1, 20, 10), new(-7, -1, 20, 10)),
        ("fill", () => Box.Fill(5), new(-45, -25, 90, 50), new(-95, -25, 190, 50)),
        ("fill unevenly", () => Box.Fill(1, 2, 3, 4), new(-49, -28, 96, 54), new(-99, -28, 196, 54)),
        ("top", () => Box.Top(20, 10, 3, 4), new(-7, 16, 20, 10), new(-7, 16, 20, 10)),
        ("bottom right", () => Box.BottomRight(20, 10, 3, 4), new(27, -26, 20, 10), new(77, -26, 20, 10)),
        ("left", () => Box.Left(20, 10, 3, 4), new(-47, -1, 20, 10), new(-97, -1, 20, 10)),
        ("left, with the pivot in a corner", () => WithPivot(Vector2.Zero, Box.Left(20, 10, 3, 4)), new(-47, -1, 20, 10), new(-97, -1, 20, 10)),
        ("fill, with the pivot in a corner", () => WithPivot(Vector2.One, Box.Fill(5)), new(-45, -25, 90, 50), new(-95, -25, 190, 50)),
    ];

    [Test]
    public void Boxes_follow_their_anchors_when_the_parent_grows()
    {
        foreach (var (name, make, before, after) in Anchored)
        {
            var child = new Thing("child", make());
            var parent = new Thing("parent", new Box(100, 60)) { child };
            Assert.That(InParent(child), Is.EqualTo(before), name);

            parent.Box!.Size = new(200, 60);
            Assert.That(InParent(child), Is.EqualTo(after), name);
        }
    }

    [Test]
    public void A_box_keeps_its_place_in_a_new_parent_and_then_follows_its_anchors()
    {
        var child = new Thing("child", Box.TopLeft(10, 10));
        var wide = new Thing("wide", new Box(400, 100)) { Position = new(1000, 0) };
        _ = new Thing("narrow", new Box(100, 100)) { child };

        child.MoveTo(wide, keepPlace: true);
        Assert.That(child.WorldPosition, Is.EqualTo(new Vector2(-45, 45)));
        wide.Box!.Size = new(200, 100);
        Assert.That(child.WorldPosition, Is.EqualTo(new Vector2(55, 45)));

        child.Box!.Offset = new(5, -5);
        Assert.That(child.WorldPosition, Is.EqualTo(new Vector2(905, 45)));
    }

    [Test]
    public void Arrangements_place_active_children_in_lines()
    {
        using var world = new World();
        var row = new Thing("row", new Box(100, 50), new Row(gap: -5)) { Tile("a", 10), Tile("b", 20), Tile("c", 10) };
        var grid = new Thing("grid", new Box(100, 50), new Grid(columns: 2, gap: 4) { Align = Align.TopLeft })
        {
            Tile("a", 10), Tile("b", 10), Tile("c", 10),
        };
        var column = new Thing("column", new Box(100, 50), new Column()) { Tile("a", 10), Tile("b", 20) };
        world.Scenes.Persistent.Root.Add(new Thing("all", new Canvas()) { row, grid, column });
        world.Step();
        Assert.That(Places(row), Is.EqualTo("-10,0 0,0 10,0")); // the row is 30 wide: three children of 10, 20 and 10 that overlap by 5
        Assert.That(Places(grid), Is.EqualTo("-45,20 -31,20 -45,6"));
        Assert.That(Places(column), Is.EqualTo("0,10 0,-5"));

        row.Child("a")!.Active = false;
        grid.Child("b")!.Destroy();
        world.Step();
        world.Step();
        Assert.That(Places(row), Is.EqualTo("-10,0 -2.5,0 7.5,0"));
        Assert.That(Places(grid), Is.EqualTo("-45,20 -31,20"));

        column.Child("b")!.Box!.Size = new(10, 10);
        column.Find<Column>()!.UpdateLayout(); // lays out at once, without waiting for the end of the frame
        Assert.That(Places(column), Is.EqualTo("0,5 0,-5"));
    }

    private static Thing Tile(string name, float size) => new(name, new Box(size, size));

    private static Box WithPivot(Vector2 pivot, Box box)
    {
        box.Pivot = pivot;
        return box;
    }

    private static string Places(Thing parent) =>
        string.Join(' ', parent.Children.Select(child => FormattableString.Invariant($"{child.Position.X},{child.Position.Y}")));

    private static Rect InParent(Thing thing)
    {
        var rect = thing.Box!.Rect;
        return rect with { X = rect.X + thing.Position.X, Y = rect.Y + thing.Position.Y };
    }
}
