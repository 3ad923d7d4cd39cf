using System.Collections.Concurrent;
using System.Diagnostics;
using Dovudaz.View;
using Settings = VelModule.ConfigurationSystem.Configuration;

namespace VelModule.Probeboard;

/// <summary>Plays one game on a visible board.</summary>
public delegate Task<CustomSolverResult> WatchedGame(int level, int tryNumber, CancellationToken stop);

/// <summary>
/// Lets the solver play a list of levels, and writes one table row for each game. Without a view, it plays several games at once. A game that is
/// aborted by an error gets a row, too, and the run continues.
/// </summary>
public sealed class SolverManager
{
    private const string DocumentKey = "GoogleSheet_RunsId";

    private Action? _stop; // stops the current run; null while there is none
    private Stopwatch _watch = new();

    /// <summary>Id of the spreadsheet document to which the tables are written. Changed in the settings if a team has its own service.</summary>
    public static string Document => Settings.Current.Get(DocumentKey, "runs");

    public static SolverManager Instance => Singleton<SolverManager>.Instance;

    public bool IsActive => _stop is not null;

    /// <summary>Number of levels whose rows are written together.</summary>
    public int SendLogLevelCount { get; set; } = 1;

    /// <summary>Name of the last run's table. Empty if no table was written.</summary>
    public string SheetName { get; private set; } = "";

    /// <summary>Rows are missing in the last run's table, because they couldn't be written.</summary>
    public bool IsTableIncomplete { get; private set; }

    /// <summary>Results of the last run, in the order of play.</summary>
    public IReadOnlyList<LevelRecord> Records { get; private set; } = [];

    public int GamesPlayed => Records.Sum(record => record.Games);

    /// <summary>Max number of games in this run. There are fewer if the solver continues with the next level after a win.</summary>
    public int MaxGames { get; private set; }

    /// <summary>Time until the end of the run, estimated from the games so far, such as "30:12:05 left". Null before the first result.</summary>
    public string? TimeLeft
    {
        get
        {
            if (GamesPlayed == 0) return null;
            var left = _watch.Elapsed / GamesPlayed * Math.Max(0, MaxGames - GamesPlayed);
            return $"{(int)left.TotalHours}:{left:mm\\:ss} left";
        }
    }

    public TimeSpan TimeTaken => _watch.Elapsed;

    /// <summary>Raised after each game.</summary>
    public event Action<CustomSolverResult>? GameEnded;

    /// <summary>Plays all games of the run, unless it is stopped. Does nothing if another run is active.</summary>
    /// <param name="watched">Plays on a visible board. Null for a run without a view.</param>
    /// <param name="processors">Number of parallel games in a run without a view.</param>
    /// <returns>Whether all games were completed and all rows written.</returns>
    public async Task<bool> StartSolver(SolverSetting setting, ISolver solver, WatchedGame? watched = null, int? processors = null)
    {
        if (IsActive) return false;
        using var stop = new CancellationTokenSource();
        _stop = stop.Cancel;
        try
        {
            SheetName = setting.SheetName;
            var levels = setting.CreateLevels(LastLevel());
            Records = [.. levels.Select(level => new LevelRecord(level))];
            MaxGames = levels.Count * setting.PlayCount;
            _watch = Stopwatch.StartNew();
            var table = string.IsNullOrWhiteSpace(setting.SheetName) ? null : new SolverResultLogger(Document, setting.SheetName, new SheetHeader());
            var rows = new RowBlocks(table, SendLogLevelCount < 2 ? 1 : SendLogLevelCount * setting.PlayCount);
            if (watched is null)
                await PlayHidden(setting, new(solver, setting.AllowedMoveMultiplier, SolverConfigHelper.GetNextSeed()), rows,
                    processors ?? Environment.ProcessorCount, stop.Token);
            else await PlayWatched(setting, watched, rows, stop.Token);
            await rows.WritePending();
            IsTableIncomplete = !rows.IsAllWritten;
            return !IsTableIncomplete && !stop.IsCancellationRequested && Records.All(record => record.Failed == 0);
        }
        finally
        {
            _watch.Stop();
            _stop = null;
        }
    }

    /// <summary>Stops the run. Unfinished games are discarded.</summary>
    public void StopSolver() => _stop?.Invoke();

    /// <summary>Returns the highest level number. Levels are numbered from 1 without gaps.</summary>
    public static int LastLevel()
    {
        var level = 0;
        while (LevelFiles.Read(level + 1) is not null) level++;
        return level;
    }

    private void Add(LevelRecord record, CustomSolverResult game)
    {
        record.Add(game);
        Guarded.Raise(GameEnded, game); // a failing listener doesn't stop a long run
    }

    private async Task PlayWatched(SolverSetting setting, WatchedGame watched, RowBlocks rows, CancellationToken stop)
    {
        foreach (var record in Records)
        {
            while (record.Games < setting.PlayCount && !(setting.AdvanceAfterWinning && record.Won > 0))
            {
                var game = await watched(record.Level, record.Games + 1, stop);
                var isStopped = stop.IsCancellationRequested;
                if (isStopped && game.CustomEndResult is null) return;
                Add(record, game);
                await rows.Add(record.TakeUnwritten());
                if (isStopped) return;
            }

            record.IsComplete = true;
        }
    }

    private async Task PlayHidden(SolverSetting setting, SolverHandler handler, RowBlocks rows, int processors, CancellationToken stop)
    {
        var files = Records.Select(record => record.Level).Distinct().ToDictionary(level => level, LevelFiles.Read);
        var played = new ConcurrentQueue<(LevelRecord Record, CustomSolverResult Game, bool IsLast)>();
        var playing = Task.Run(
            () => PlayAll(CreateBatches(setting), batch => Play(batch, setting, handler, files, played, stop), processors, stop),
            CancellationToken.None);
        var next = 0;
        for (var isDone = false; !isDone;)
        {
            await GameLoop.Current.Waits.NextFrame(CancellationToken.None); // continues after a stop, so that the games that are already finished are written
            isDone = playing.IsCompleted; // must be read before the queue, because the last games may end in between
            while (played.TryDequeue(out var end))
            {
                Add(end.Record, end.Game);
                end.Record.IsComplete = end.IsLast || end.Record.Games == setting.PlayCount;
            }

            for (; next < Records.Count && (Records[next].IsComplete || isDone); next++) await rows.Add(Records[next].TakeUnwritten());
        }

        await playing;
    }

    // Divides the run into batches that are played in parallel: single games, or whole levels if a level ends with its first win.
    private IEnumerable<(LevelRecord Record, int First, int Last)> CreateBatches(SolverSetting setting) => setting.AdvanceAfterWinning
        ? Records.Select(record => (record, 1, setting.PlayCount))
        : Records.SelectMany(record => Enumerable.Range(1, setting.PlayCount).Select(game => (record, game, game)));

    private static void PlayAll<T>(IEnumerable<T> batches, Action<T> play, int processors, CancellationToken stop)
    {
        try
        {
            Parallel.ForEach(
                Partitioner.Create(batches, EnumerablePartitionerOptions.NoBuffering),
                new ParallelOptions { MaxDegreeOfParallelism = processors, CancellationToken = stop }, play);
        }
        catch (OperationCanceledException)
        {
            // the run was stopped; the results of finished games are kept
        }
    }

    private static void Play(
        (LevelRecord Record, int First, int Last) batch, SolverSetting setting, SolverHandler handler, Dictionary<int, byte[]?> files,
        ConcurrentQueue<(LevelRecord Record, CustomSolverResult Game, bool IsLast)> played, CancellationToken stop)
    {
        for (var number = batch.First; number <= batch.Last && !stop.IsCancellationRequested; number++)
        {
            var game = handler.Play(batch.Record.Level, files[batch.Record.Level], number);
            var isLast = setting.AdvanceAfterWinning && game.IsWin;
            played.Enqueue((batch.Record, game, isLast));
            if (isLast) return;
        }
    }
}
