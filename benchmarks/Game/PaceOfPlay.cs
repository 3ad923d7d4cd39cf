using Dovudaz;
using Dovudaz.View;

namespace Coppermere.Benchmarks.Game;

/// <summary>
/// Time from one swap until the next one is possible, in the first levels of the game. The slow moves depend on these levels and on chance;
/// the fast moves show the pace of the game itself.
/// </summary>
public static class PaceOfPlay
{
    private const int Levels = 20;
    private const int Rounds = 10; // games in each level; with fewer, random pieces would change the result more than the pace does
    private const int LongestMove = 1800; // maximum number of frames to wait until the next swap is possible

    private static readonly Lazy<List<double>> Waits = new(() => [.. Enumerable.Range(0, Levels * Rounds).SelectMany(game => Play(1 + game % Levels)).Order()]);

    /// <param name="share">Share of all moves, from 0 to 1, that take at most the returned time.</param>
    public static double MeasureSeconds(double share) => Waits.Value[(int)(share * (Waits.Value.Count - 1))];

    // Plays the suggested moves until the level is won or lost. Returns the seconds after each move until the next one was possible.
    private static List<double> Play(int level)
    {
        using var game = new PlayedGame();
        game.Open(level);
        game.UntilReady();
        List<double> waits = [];
        while (game.Session.GetInteractionInfo() is { } move)
        {
            var tiles = Array.ConvertAll(move.InputTiles, tile => game.Session.Tiles[tile.Index]);
            var start = game.World.Clock.Now;
            game.Drag(tiles[0], tiles[^1]);
            game.Until(game.Session.IsWaiting, LongestMove);
            if (game.Session.GetCurrentStateIndex() != GameStateIndex.READY) break;
            waits.Add(game.World.Clock.Now - start);
        }

        return waits;
    }
}
