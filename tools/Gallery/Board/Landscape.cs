using Coppermere.Stage;
using Custom;
using Dovudaz.View;

namespace Coppermere.Gallery.Board;

/// <summary>Where levels are played.</summary>
internal static class Landscape
{
    /// <param name="world">Gets it, and the board as large as in the game.</param>
    /// <param name="board">What is seen of the level.</param>
    /// <param name="player">What goes on there.</param>
    public static void Show(World world, PlayGameView board, Trait player)
    {
        EffectBook.Register(world);
        world.Scenes.Active.Root.Add(new Thing("Background", new Sprite(world.Pictures["bg_play_village"]) { SortingLayer = "Background" }));
        world.Scenes.Active.Root.Add(new Thing("Board", board, player) { Scale = new(1 / Picture.PerWorldUnit) });
    }
}
