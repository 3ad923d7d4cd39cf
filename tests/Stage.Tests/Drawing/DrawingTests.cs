namespace Coppermere.Stage.Tests;

public sealed class DrawingTests
{
    [Test]
    public void Drawables_are_sorted_by_layer_order_depth_and_tree()
    {
        using var world = new World();
        var root = world.Scenes.Persistent.Root;
        SortingLayers.Add("Tool", 80);
        root.Add(new Thing("front", new Sprite { SortingLayer = "Front" }));
        root.Add(new Thing("high", new Sprite { Order = 5 }));
        root.Add(new Thing("near", new Sprite()) { Depth = -1 });
        root.Add(new Thing("first", new Sprite()));
        root.Add(new Thing("group", new SortGroup { Order = 3 })
        {
            new Thing("inner high", new Sprite { Order = 90 }),
            new Thing("inner low", new Sprite { Order = -90 }),
            new Thing("alone", new SortGroup { IgnoresParentGroup = true, SortingLayer = "Tool" }) { new Thing("tool", new Sprite()) },
        });
        root.Add(new Thing("hidden", new Sprite()) { Active = false });
        root.Add(new Thing("switched off", new Canvas { Enabled = false }) { new Thing("unseen", new Sprite()) });
        Assert.That(Names(world), Is.EqualTo("first, near, inner low, inner high, high, front, tool"));

        root.Child("high")!.Find<Sprite>()!.Order = -1;
        root.Child("hidden")!.Active = true;
        Assert.That(Names(world), Is.EqualTo("high, first, hidden, near, inner low, inner high, front, tool"));
    }

    [Test]
    public void A_mask_is_drawn_once_before_all_that_use_it()
    {
        using var world = new World();
        var (shape, fruit) = (Picture.Of("shape", new(8, 8)), Picture.Of("fruit", new(8, 8)));
        var mask = new Mask(shape);
        Add("free", default);
        world.Scenes.Persistent.Root.Add(new Thing("mask", mask));
        Add("inside", new(mask));
        Add("outside", new(mask, ClippingSide.Outside));
        var painter = new Painter();
        world.Drawing.Paint(painter);
        Assert.That(painter.Batches.ToArray().Select(batch => (batch.Texture, batch.IsMask, batch.Clipping.Mask, batch.Start)), Is.EqualTo(
            new[] { (fruit.Texture, false, null, 0), (shape.Texture, true, null, 4), (fruit.Texture, false, mask, 8), (fruit.Texture, false, mask, 12) }));

        void Add(string name, Clipping clipping) => world.Scenes.Persistent.Root.Add(new Thing(name, new Sprite(fruit) { Clipping = clipping }));
    }

    [TestCase(0, 0, 0, true)]
    [TestCase(4.1f, 0, 0, true)]
    [TestCase(4.1f, 0, 90, false)]
    [TestCase(0, -7, 0, false)]
    public void Sprites_outside_the_view_are_not_drawn(float x, float y, float angle, bool isDrawn)
    {
        using var world = new World();
        var plank = Picture.Of("plank", new(200, 20));
        world.Scenes.Persistent.Root.Add(new Thing("plank", new Sprite(plank)) { Position = new(x, y), Angle = angle });
        var painter = new Painter();
        world.Drawing.Paint(painter);
        Assert.That(painter.Batches.Length > 0, Is.EqualTo(isDrawn));
    }

    [TestCase(0)]
    [TestCase(2)]
    public void A_mask_covers_the_same_area_as_an_image_of_its_picture(int border)
    {
        using var world = new World { Screen = new(100) };
        var picture = new Picture("star", new(8, 8), new(0, 0, 1, 1), new(10, 10), new(1, 0, 8, 8)) { Border = new(border, border, border, border) };
        var mask = new Mask(picture);
        world.Scenes.Persistent.Root.Add(new Thing("star", new Box(40, 20), mask, new Image(picture) { Clipping = new(mask) }));
        var painter = new Painter();
        world.Drawing.Paint(painter);

        var (ofMask, ofImage) = (CornersOf(painter.Batches[0]), CornersOf(painter.Batches[1]));
        Assert.That(ofMask, Is.Not.Empty.And.EqualTo(ofImage));

        Corner[] CornersOf(Batch batch) => painter.Corners.Slice(batch.Start, batch.Count).ToArray();
    }

    [Test]
    public void The_middle_of_a_narrow_image_is_cropped_instead_of_squeezed()
    {
        using var world = new World { Screen = new(100) };
        var picture = new Picture("button", new(40, 8), new(0, 0, 40, 8), new(40, 8), new(0, 0, 40, 8)) { Border = new(4, 2, 4, 2) };
        world.Scenes.Persistent.Root.Add(new Thing("button", new Box(14, 8), new Image(picture)));
        var painter = new Painter();
        world.Drawing.Paint(painter);
        var quads = painter.Corners.ToArray().Chunk(4)
            .Select(corners => (Drawn: corners[1].Place.X - corners[0].Place.X, Of: corners[1].Source.X - corners[0].Source.X));
        Assert.That(quads, Is.EquivalentTo(Enumerable.Repeat(new[] { (4f, 4f), (6f, 6f), (4f, 4f) }, 3).SelectMany(row => row)));
    }

    private static string Names(World world) => string.Join(", ", world.Drawing.Ordered.Select(drawable => drawable.Thing.Name));
}
