namespace Coppermere.Support;

/// <summary>A level with everything that the engine supports, in the simplest game.</summary>
public sealed class TestBoard(string board, int seed = 1, IPlayGameView? view = null, PlainGame? game = null, int moves = 20,
    params Mission[] missions) : PlayedBoard<PlayGameController>(new(game ?? new PlainGame(), view, seed), board, moves, missions);
