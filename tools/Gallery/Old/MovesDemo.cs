/*
 * Holds two demos of timed effects. ShowPops fills a group with items and switches it off and on
 * in an endless sequence, so that its ChainPopBuilder plays again. ShowMessage builds a scene,
 * covers it with a message block, and hides the block after four seconds.
 */
using Coppermere.OldToolkit;
using Coppermere.Stage;
using Custom;
using VelModule.SpriteRoot;

namespace Coppermere.Gallery.Old;

internal static class MovesDemo
{
    /// <summary>Shows twenty items that appear row by row, again and again.</summary>
    public static void ShowPops(Thing canvas)
    {
        var panel = new Panel(new(640, 780)) { Title = "Sweets" };
        canvas.Add(panel);
        var group = new Thing("Group", new ChainPopBuilder { PopIntervalSec = 0.12f });
        // Four columns and five rows, centred sideways: x runs from -204 to 204 in steps of 136,
        // and y goes down from 226 to -286.
        for (var i = 0; i < 20; i++)
            group.Add(new Thing("Sweet", new Box(110, 116, (i % 4 - 1.5f) * 136, (2 - i / 4) * 128 - 30), new Image("slot"), new UIItem())
            {
                // Steps of 5 modulo 6 visit each fruit once before any repeats: 0, 5, 4, 3, 2, 1.
                new Thing("Fruit", new Box(76, 76, 0, 4), new Image($"block_{"rygbpo"[i * 5 % 6]}")),
            });
        panel.Thing.Add(group);
        // One round lasts 2.6 seconds, of which the group is hidden for 0.1. The count of -1
        // repeats it without end.
        new Sequence().Pause(2.5f).Call(() => group.Active = false).Pause(0.1f).Call(() => group.Active = true).Repeat(-1);
    }

    /// <summary>Shows a message while the player has to wait.</summary>
    public static void ShowMessage(World world)
    {
        var screen = DemoScreen.Make("Village", new SortGroup(), new Thing("Land", new Sprite(world.Pictures["bg_play_village_wide"])));
        world.Scenes.Active.Root.Add(screen);
        var circle = new Thing("Circle") { new Thing("Wheel", new Sprite(world.Pictures["wait_wheel"])) { Scale = new(0.18f) } };
        var message = new Thing("Message", new Label("The oven is heating up", 230, GameText.OnBlue));
        // The plane starts out fully transparent, and FadeTarget below sets how dark the block
        // makes it.
        var plane = new Thing("Plane", new MeshHolder(Mesh.Square) { Tint = Color.Black.WithAlpha(0) });
        var block = new MessageBlock(circle, message, plane) { FadeTarget = 0.6f };
        world.Scenes.Active.Root.Add(new Thing("Block", block) { plane, circle, message });
        block.Show(screen.FindBelow<Camera>());
        TaskManager.DoSecondsAfter(block.Hide, 4);
    }
}
