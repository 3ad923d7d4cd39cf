using Custom;
using Dovudaz;
using VelModule.Probeboard;

namespace Coppermere.Levels;

/// <summary>Result of a level played by the automatic player.</summary>
/// <param name="Moves">Number of moves at the start of the level.</param>
/// <param name="Score">Final score, including the points that remaining moves give after a win.</param>
internal sealed record Game(bool IsWon, bool IsStuck, int Moves, int MovesLeft, int Score, int Stars, int Cascades, int Shuffles)
{
    private const int MaxFall = 1000; // maximum number of frames to wait until the first pieces have fallen

    public int MovesUsed => Moves - MovesLeft;

    /// <param name="level">See <see cref="LevelFile.Read"/>.</param>
    /// <param name="moves">Replaces the number of moves that the level gives.</param>
    public static Game Play(string level, int seed, BasicSolver player, int? moves = null)
    {
        using var session = LevelFile.Open(level, seed);
        if (moves is { } newMoves)
        {
            session.InitialAllowedMove = newMoves;
            session.SetAllowedMove(newMoves);
        }

        var result = SolvedGame.Play(session, player);
        return new(
            result.IsCleared, result.FailReason == FailReason.ShuffleFailed, result.InitialMoveCount, result.InitialMoveCount - result.UsedMoveCount,
            session.Score, SolvedGame.CountStars(session), result.CascadeCount, result.ShuffleCount);
    }

    /// <summary>Returns whether a goal makes progress while the first pieces fall, before the first move.</summary>
    public static bool ProgressesBeforeFirstMove(string level, int seed)
    {
        using var session = LevelFile.Open(level, seed);
        var before = CountRemaining(session);
        session.StartGame();
        for (var frame = 0; frame < MaxFall && session.GetCurrentStateIndex() != GameStateIndex.READY; frame++) session.Update();
        return CountRemaining(session) < before;
    }

    private static int CountRemaining(CustomPlayGameController session) => session.Missions.OfType<Mission>().Sum(goal => goal.GetRemainCount(session));
}
