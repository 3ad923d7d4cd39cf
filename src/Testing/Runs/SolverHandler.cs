using System.Diagnostics;
using Dovudaz.BinarySerializer;

namespace VelModule.Probeboard;

/// <summary>Plays single games of a series. Nothing of it touches what belongs to the player.</summary>
/// <param name="solver">Who plays.</param>
/// <param name="allowedMoveMultiplier">As in <see cref="SolverSetting"/>.</param>
/// <param name="seed">Of the first try. Each of the others has one of its own.</param>
public sealed class SolverHandler(ISolver solver, float allowedMoveMultiplier = 1, int seed = 0)
{
    /// <summary>Plays on a board that nobody sees. Other threads may play beside it; the same try of a level always goes the same way.</summary>
    /// <param name="level">Its number.</param>
    /// <param name="file">The level, packed; null if there is none.</param>
    /// <param name="tryNumber">From 1.</param>
    public CustomSolverResult Play(int level, byte[]? file, int tryNumber)
    {
        var start = Stopwatch.GetTimestamp();
        try
        {
            using var session = new CustomPlayGameController(new CustomGameInitializer(), null, seed + tryNumber - 1);
            session.CalculateDynamicDifficulty(failCount: 0);
            BinarySerializationManager.Load(session, file ?? throw new InvalidDataException("There is no such level."));
            GiveMoves(session);
            var recorder = new GameRecorder(session);
            CustomSolverResult? row = null;
            SolvedGame.Play(session, solver, result => row = recorder.Finish(result, level, tryNumber));
            return row! with { Stars = row.IsWin ? SolvedGame.CountStars(session) : 0, PlayTime = Stopwatch.GetElapsedTime(start) };
        }
        catch (Exception error) // one level with a fault doesn't cost the night, and stands in the table
        {
            return new(level, tryNumber) { Failure = error.Message, PlayTime = Stopwatch.GetElapsedTime(start) };
        }
    }

    /// <summary>Plays on a board that is seen.</summary>
    /// <param name="session">Started.</param>
    /// <param name="level">Its number.</param>
    /// <param name="tryNumber">From 1.</param>
    /// <param name="nextFrame">Waits for a frame of the game.</param>
    /// <param name="stop">Ends it early.</param>
    public async Task<CustomSolverResult> Watch(CustomPlayGameController session, int level, int tryNumber, Func<Task> nextFrame, CancellationToken stop)
    {
        GiveMoves(session);
        var recorder = new GameRecorder(session);
        var result = await solver.StartSolver(session, nextFrame, stop);
        return recorder.Finish(result, level, tryNumber) with { Stars = result.IsCleared ? SolvedGame.CountStarsToCome(session) : 0 };
    }

    private void GiveMoves(CustomPlayGameController session) => session.SetAllowedMove((int)(session.InitialAllowedMove * allowedMoveMultiplier));
}
