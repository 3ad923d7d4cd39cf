using Coppermere.Stage;
using Custom;
using Dovudaz.View;

namespace Coppermere.Gallery.Board;

/// <summary>The background on which levels are played.</summary>
internal static class Landscape
{
    /// <param name="world">World that gets the background and the board, in the game's size.</param>
    /// <param name="player">Trait that plays the level or changes it.</param>
    public static void Show(World world, PlayGameView board, Trait player)
    {
        EffectLibrary.Register(world);
        world.Scenes.Active.Root.Add(new Thing("Background", new Sprite(world.Pictures["bg_play_village"]) { SortingLayer = "Background" }));
        world.Scenes.Active.Root.Add(new Thing("Board", board, player) { Scale = new(1 / Picture.PerWorldUnit) });
    }
}
