namespace Coppermere.Support;

/// <summary>A small level with the rules of this game.</summary>
public sealed class GameBoard(string board, int moves = 20, int seed = 1, BoosterIndex[]? boosters = null, IPlayGameView? view = null,
    params Mission[] missions)
    : PlayedBoard<CustomPlayGameController>(new(new CustomGameInitializer(boosters), view, seed), board, moves, missions)
{
    /// <summary>Returns a goal that counts fruits of all colors.</summary>
    public static Mission Collect(int count) => new DestroyEntityMission(new NormalPiece(ColorIndex.ALL)) { Parameter = { Goal = count } };
}
