namespace Coppermere.Support;

/// <summary>A small level with the simplest rules, see <see cref="PlainGame"/>. Any entity of the engine can be on its board.</summary>
public sealed class TestBoard(string board, int seed = 1, IPlayGameView? view = null, PlainGame? game = null, int moves = 20,
    params Mission[] missions) : PlayedBoard<PlayGameController>(new(game ?? new PlainGame(), view, seed), board, moves, missions);
