using System.Diagnostics;
using Dovudaz.BinarySerializer;

namespace VelModule.Probeboard;

/// <summary>Plays single games with the solver. The player's own data isn't changed.</summary>
/// <param name="allowedMoveMultiplier">See <see cref="SolverSetting"/>.</param>
/// <param name="seed">Seed of the first game of a level. It increases by one with each game.</param>
public sealed class SolverHandler(ISolver solver, float allowedMoveMultiplier = 1, int seed = 0)
{
    /// <summary>Plays a game without a view. Thread-safe. The same seed and game number always give the same result.</summary>
    /// <param name="file">The packed level. Null if it doesn't exist.</param>
    /// <param name="tryNumber">Number of the game within its level, from 1.</param>
    public CustomSolverResult Play(int level, byte[]? file, int tryNumber)
    {
        var start = Stopwatch.GetTimestamp();
        try
        {
            using var session = new CustomPlayGameController(new CustomGameInitializer(), null, seed + tryNumber - 1);
            session.CalculateDynamicDifficulty(failCount: 0);
            BinarySerializationManager.Load(session, file ?? throw new InvalidDataException($"Level {level} doesn't exist."));
            GiveMoves(session);
            var recorder = new GameRecorder(session);
            CustomSolverResult? row = null;
            SolvedGame.Play(session, solver, result => row = recorder.Finish(result, level, tryNumber));
            return row! with { Stars = row.IsWin ? SolvedGame.CountStars(session) : 0, PlayTime = Stopwatch.GetElapsedTime(start) };
        }
        catch (Exception error)
        {
            // puts the error into the result, so that one damaged level doesn't stop a long run
            return new(level, tryNumber) { Failure = error.Message, PlayTime = Stopwatch.GetElapsedTime(start) };
        }
    }

    /// <summary>Plays a game on a visible board.</summary>
    /// <param name="session">A level that has started.</param>
    /// <param name="tryNumber">Number of the game within its level, from 1.</param>
    /// <param name="nextFrame">Waits for the next frame.</param>
    /// <param name="stop">Cancels the game.</param>
    public async Task<CustomSolverResult> Watch(CustomPlayGameController session, int level, int tryNumber, Func<Task> nextFrame, CancellationToken stop)
    {
        GiveMoves(session);
        var recorder = new GameRecorder(session);
        var result = await solver.StartSolver(session, nextFrame, stop);
        return recorder.Finish(result, level, tryNumber) with { Stars = result.IsCleared ? SolvedGame.CountStarsAfterBonusTime(session) : 0 };
    }

    // Uses a decimal number, because a rounding error could cost a move: 30 * 2.1f is less than 63.
    private void GiveMoves(CustomPlayGameController session) => session.SetAllowedMove((int)(session.InitialAllowedMove * (decimal)allowedMoveMultiplier));
}
