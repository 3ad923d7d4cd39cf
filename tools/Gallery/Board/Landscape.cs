using Coppermere.Stage;
using Custom;
using Dovudaz.View;

namespace Coppermere.Gallery.Board;

/// <summary>The background of a level, with a board in front of it.</summary>
internal static class Landscape
{
    /// <param name="world">World to which the background and the board are added, in the size that they have in the game.</param>
    /// <param name="controller">Trait that plays the level or changes its board.</param>
    public static void Show(World world, PlayGameView board, Trait controller)
    {
        EffectLibrary.Register(world);
        world.Scenes.Active.Root.Add(new Thing("Background", new Sprite(world.Pictures["bg_play_village"]) { SortingLayer = "Background" }));
        world.Scenes.Active.Root.Add(new Thing("Board", board, controller) { Scale = new(1 / Picture.PerWorldUnit) });
    }
}
