namespace Coppermere.Stage.Tests;

public sealed class DrawingTests
{
    [Test]
    public void Layer_order_depth_and_tree_decide_what_covers_what()
    {
        using var world = new World();
        var root = world.Scenes.Lasting.Root;
        root.Add(new Thing("front", new Sprite { SortingLayer = "Front" }));
        root.Add(new Thing("high", new Sprite { Order = 5 }));
        root.Add(new Thing("near", new Sprite()) { Depth = -1 });
        root.Add(new Thing("first", new Sprite()));
        root.Add(new Thing("group", new SortGroup { Order = 3 })
        {
            new Thing("inner high", new Sprite { Order = 90 }),
            new Thing("inner low", new Sprite { Order = -90 }),
            new Thing("alone", new SortGroup { StandsAlone = true, SortingLayer = "Tool" }) { new Thing("tool", new Sprite()) },
        });
        root.Add(new Thing("hidden", new Sprite()) { Active = false });
        root.Add(new Thing("switched off", new Canvas { Enabled = false }) { new Thing("unseen", new Sprite()) });
        Assert.That(Names(world), Is.EqualTo("first, near, inner low, inner high, high, front, tool"));

        root.Child("high")!.Find<Sprite>()!.Order = -1;
        root.Child("hidden")!.Active = true;
        Assert.That(Names(world), Is.EqualTo("high, first, hidden, near, inner low, inner high, front, tool"));
    }

    private static string Names(World world) => string.Join(", ", world.Drawing.Ordered.Select(drawable => drawable.Thing.Name));
}
