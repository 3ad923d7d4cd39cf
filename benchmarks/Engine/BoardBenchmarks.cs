/*
 * Plays random matching moves on the engine's board and on a Yardstick, and divides the two times,
 * so that the limit depends less on the speed of the machine. Each kind of measurement gives
 * Measure a step that prepares a move, which isn't timed, and a step that acts, which is. Best
 * repeats this with a new seed for each round. The results are kept in lazy fields, so benchmarks
 * that share a measurement run it only once.
 */
using System.Diagnostics;
using Dovudaz;

namespace Coppermere.Benchmarks.Engine;

/// <summary>
/// Measures the time and memory that a move needs on a plain board of 9 × 9 tiles and six colors, without drawing and on one processor core.
/// The search for the moves is not measured.
/// </summary>
public static class BoardBenchmarks
{
    /// <summary>
    /// Best adds one round for the warm-up, so a measurement acts 26 × 4,000 = 104,000 times.
    /// </summary>
    private const int Rounds = 25;
    private const int MovesPerRound = 4_000;
    private const int MovesPerLevel = 30;

    private static readonly Lazy<(double Ticks, double Bytes)> SettledMove = new(() => Best(MeasureEngine));
    private static readonly Lazy<(double Ticks, double Bytes)> YardstickMove = new(() => Best(MeasureYardstick));
    private static readonly Lazy<(double Ticks, double Bytes)> SessionCopy = new(() => Best(MeasureCopies));

    public static readonly Benchmark[] All =
    [
        new("time of a move, relative to the simplest board", 40, () => SettledMove.Value.Ticks / YardstickMove.Value.Ticks),
        new("bytes allocated per move", 1350, () => SettledMove.Value.Bytes),
        new("time to copy a session, relative to a move", 1, () => SessionCopy.Value.Ticks / SettledMove.Value.Ticks),
    ];

    // Returns the results of the fastest round, which other programs have disturbed least. The first round is the warm-up and doesn't count.
    private static (double Ticks, double Bytes) Best(Func<int, (double Ticks, double Bytes)> measure) =>
        Enumerable.Range(0, Rounds + 1).Select(measure).Skip(1).MinBy(round => round.Ticks);

    private static (double Ticks, double Bytes) MeasureEngine(int seed)
    {
        var session = Start(seed);
        var random = new Random(seed);
        var colors = new int[Yardstick.Size * Yardstick.Size];
        return Measure(() =>
        {
            while (true)
            {
                // FindMove takes neighbors from the index alone (a + 1 and a + 9), so the colors
                // must be in the order of the session's tiles, and each tile must hold a piece.
                for (var i = 0; i < colors.Length; i++) colors[i] = session.Tiles[i].Piece!.GetColor().Value;
                // A new session starts when UsedMove reaches 30 or no swap makes a match. Both
                // lambdas share the variable, so the move is played on the session that it was
                // found in.
                if (session.UsedMove < MovesPerLevel && Yardstick.FindMove(colors, random) is var (a, b))
                    return [session.Tiles[a], session.Tiles[b]];
                session = Start(random.Next());
            }
        }, (Tile[] tiles) =>
        {
            if (!session.Play(tiles)) throw new InvalidOperationException("The board doesn't settle.");
        });
    }

    private static (double Ticks, double Bytes) MeasureYardstick(int seed)
    {
        var board = new Yardstick(seed);
        var random = new Random(seed);
        return Measure(() =>
        {
            while (true)
            {
                if (Yardstick.FindMove(board.Tiles, random) is { } move) return move;
                board = new(random.Next());
            }
        }, move => board.Play(move.A, move.B));
    }

    private static (double Ticks, double Bytes) MeasureCopies(int seed)
    {
        var session = Start(seed);
        // All copies come from the same settled session, and the time includes destroying the
        // copy.
        return Measure(() => session, source => source.Clone().DestroySelf());
    }

    private static (double Ticks, double Bytes) Measure<T>(Func<T> prepare, Action<T> act)
    {
        var (ticks, bytes) = (0L, 0L);
        for (var i = 0; i < MovesPerRound; i++)
        {
            var prepared = prepare();
            // The byte counter is read outside the two time stamps, so that its own cost isn't
            // timed. It counts this thread only, so allocations that act makes on other threads
            // would be missing.
            var allocated = GC.GetAllocatedBytesForCurrentThread();
            var start = Stopwatch.GetTimestamp();
            act(prepared);
            ticks += Stopwatch.GetTimestamp() - start;
            bytes += GC.GetAllocatedBytesForCurrentThread() - allocated;
        }

        return ((double)ticks / MovesPerRound, (double)bytes / MovesPerRound);
    }

    private static PlayGameController Start(int seed)
    {
        var session = new PlayGameController(new PlainGame(new CheckShuffleStep()), seed: seed);
        var rows = Enumerable.Repeat(new string('?', Yardstick.Size), Yardstick.Size).Prepend(new string('+', Yardstick.Size));
        TextBoard.Load(session, string.Join('\n', rows), moves: int.MaxValue, PlainGame.EndlessGoal());
        session.StartGame();
        // The callers read the pieces and search for a move at once, so the board is settled
        // before it is handed out.
        session.Settle();
        return session;
    }
}
