using Custom;
using Dovudaz;
using VelModule.Probeboard;

namespace Coppermere.Levels;

/// <summary>How a level went that was played by itself.</summary>
/// <param name="Moves">All that the level gives.</param>
/// <param name="Score">With bonus time.</param>
internal sealed record Game(bool IsWon, bool IsStuck, int Moves, int MovesLeft, int Score, int Stars, int Cascades, int Shuffles)
{
    private const int LongestFall = 1000; // frames

    public int MovesUsed => Moves - MovesLeft;

    /// <param name="level">As in <see cref="LevelFile.Read"/>.</param>
    /// <param name="seed">Of everything that is drawn.</param>
    /// <param name="moves">How many there are instead of those that the level gives.</param>
    public static Game Play(string level, int seed, BasicSolver player, int? moves = null)
    {
        using var session = LevelFile.Open(level, seed);
        if (moves is { } others)
        {
            session.InitialAllowedMove = others;
            session.SetAllowedMove(others);
        }

        var result = SolvedGame.Play(session, player);
        return new(
            result.IsCleared, result.FailReason == FailReason.ShuffleFailed, result.InitialMoveCount, result.InitialMoveCount - result.UsedMoveCount,
            session.Score, SolvedGame.CountStars(session), result.CascadeCount, result.ShuffleCount);
    }

    /// <summary>Something counts for a goal while the first fruits fall, before anybody has moved.</summary>
    public static bool BeginsByItself(string level, int seed)
    {
        using var session = LevelFile.Open(level, seed);
        var before = Missing(session);
        session.StartGame();
        for (var frame = 0; frame < LongestFall && session.GetCurrentStateIndex() != GameStateIndex.READY; frame++) session.Update();
        return Missing(session) < before;
    }

    private static int Missing(CustomPlayGameController session) => session.Missions.OfType<Mission>().Sum(goal => goal.GetRemainCount(session));
}
