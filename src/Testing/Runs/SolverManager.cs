using System.Collections.Concurrent;
using System.Diagnostics;
using Dovudaz.View;
using Settings = VelModule.ConfigurationSystem.Configuration;

namespace VelModule.Probeboard;

/// <summary>Plays one game while somebody watches.</summary>
public delegate Task<CustomSolverResult> WatchedGame(int level, int tryNumber, CancellationToken stop);

/// <summary>
/// Lets the automatic player play a list of levels, and writes a row of each game. Without somebody who watches, all processors play
/// at once. A game that breaks off by a fault is written down too, and the series goes on.
/// </summary>
public sealed class SolverManager
{
    private const string DocumentKey = "GoogleSheet_RunsId";

    private Action? _stop; // while a series is played
    private Stopwatch _watch = new();

    /// <summary>The document of its tables. A service of one's own knows it by an id, which stands in the settings.</summary>
    public static string Document => Settings.Current.Get(DocumentKey, "runs");

    public static SolverManager Instance => Singleton<SolverManager>.Instance;

    public bool IsActive => _stop is not null;

    /// <summary>The rows of so many levels are written together; with 1, each as soon as it is there.</summary>
    public int SendLogLevelCount { get; set; } = 1;

    /// <summary>The name of the last series' table; empty if none is written.</summary>
    public string SheetName { get; private set; } = "";

    /// <summary>The records of the last series, in the order of play.</summary>
    public IReadOnlyList<LevelRecord> Records { get; private set; } = [];

    public int GamesPlayed => Records.Sum(record => record.Games);

    /// <summary>As far as one knows: levels that are won may be left early.</summary>
    public int GamesInAll { get; private set; }

    /// <summary>Null until one can tell.</summary>
    public TimeSpan? TimeLeft => GamesPlayed == 0 ? null : _watch.Elapsed / GamesPlayed * Math.Max(0, GamesInAll - GamesPlayed);

    public TimeSpan TimeTaken => _watch.Elapsed;

    /// <summary>Hears of each game as soon as it has ended.</summary>
    public event Action<CustomSolverResult>? GameEnded;

    /// <summary>Plays until all is played, or somebody stops it.</summary>
    /// <param name="setting">What is played.</param>
    /// <param name="solver">Who plays.</param>
    /// <param name="watched">Plays where one can see it; null if nobody watches.</param>
    /// <param name="processors">How many play at once when nobody watches.</param>
    /// <returns>Whether all games came to an end, and all rows are written.</returns>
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
            GamesInAll = levels.Count * setting.PlayCount;
            _watch = Stopwatch.StartNew();
            var table = string.IsNullOrWhiteSpace(setting.SheetName) ? null : new SolverResultLogger(Document, setting.SheetName, new SheetHeader());
            var rows = new RowBlocks(table, SendLogLevelCount < 2 ? 1 : SendLogLevelCount * setting.PlayCount);
            if (watched is null)
                await PlayHidden(setting, new(solver, setting.AllowedMoveMultiplier, SolverConfigHelper.DrawSeed()), rows,
                    processors ?? Environment.ProcessorCount, stop.Token);
            else await PlayWatched(setting, watched, rows, stop.Token);
            await rows.Finish();
            return rows.IsWell && !stop.IsCancellationRequested && Records.All(record => record.Failed == 0);
        }
        finally
        {
            _watch.Stop();
            _stop = null;
        }
    }

    /// <summary>What is played at this moment isn't written down any more.</summary>
    public void StopSolver() => _stop?.Invoke();

    /// <summary>How far the numbers go on from 1.</summary>
    public static int LastLevel()
    {
        var level = 0;
        while (LevelFiles.Read(level + 1) is not null) level++;
        return level;
    }

    private void Add(LevelRecord record, CustomSolverResult game)
    {
        record.Add(game);
        GameEnded?.Invoke(game);
    }

    private async Task PlayWatched(SolverSetting setting, WatchedGame watched, RowBlocks rows, CancellationToken stop)
    {
        foreach (var record in Records)
        {
            while (record.Games < setting.PlayCount && !(setting.AdvanceAfterWinning && record.Won > 0))
            {
                var game = await watched(record.Level, record.Games + 1, stop);
                if (stop.IsCancellationRequested) return;
                Add(record, game);
                await rows.Add(record.TakeUnwritten());
            }

            record.IsComplete = true;
        }
    }

    private async Task PlayHidden(SolverSetting setting, SolverHandler handler, RowBlocks rows, int processors, CancellationToken stop)
    {
        var files = Records.Select(record => record.Level).Distinct().ToDictionary(level => level, LevelFiles.Read);
        var played = new ConcurrentQueue<(LevelRecord Record, CustomSolverResult Game, bool IsLast)>();
        var playing = Task.Run(
            () => PlayAll(TurnsOf(setting), turn => Play(turn, setting, handler, files, played, stop), processors, stop), CancellationToken.None);
        var next = 0;
        for (var isOver = false; !isOver;)
        {
            await GameLoop.Current.Waits.NextFrame(CancellationToken.None); // also when it is stopped: what is played is written
            isOver = playing.IsCompleted; // before the last games are taken
            while (played.TryDequeue(out var end))
            {
                Add(end.Record, end.Game);
                end.Record.IsComplete = end.IsLast || end.Record.Games == setting.PlayCount;
            }

            for (; next < Records.Count && (Records[next].IsComplete || isOver); next++) await rows.Add(Records[next].TakeUnwritten());
        }

        await playing;
    }

    // Where a win ends a level, its games come one after another.
    private IEnumerable<(LevelRecord Record, int First, int Last)> TurnsOf(SolverSetting setting) => setting.AdvanceAfterWinning
        ? Records.Select(record => (record, 1, setting.PlayCount))
        : Records.SelectMany(record => Enumerable.Range(1, setting.PlayCount).Select(game => (record, game, game)));

    private static void PlayAll<T>(IEnumerable<T> turns, Action<T> play, int processors, CancellationToken stop)
    {
        try
        {
            Parallel.ForEach(
                Partitioner.Create(turns, EnumerablePartitionerOptions.NoBuffering),
                new ParallelOptions { MaxDegreeOfParallelism = processors, CancellationToken = stop }, play);
        }
        catch (OperationCanceledException)
        {
            // somebody has stopped it: what is played stays
        }
    }

    private static void Play(
        (LevelRecord Record, int First, int Last) turn, SolverSetting setting, SolverHandler handler, Dictionary<int, byte[]?> files,
        ConcurrentQueue<(LevelRecord Record, CustomSolverResult Game, bool IsLast)> played, CancellationToken stop)
    {
        for (var number = turn.First; number <= turn.Last && !stop.IsCancellationRequested; number++)
        {
            var game = handler.Play(turn.Record.Level, files[turn.Record.Level], number);
            var isLast = setting.AdvanceAfterWinning && game.IsWin;
            played.Enqueue((turn.Record, game, isLast));
            if (isLast) return;
        }
    }
}
