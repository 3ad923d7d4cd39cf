using System.Diagnostics;
using System.Globalization;
using System.Runtime;
using System.Runtime.InteropServices;
using Coppermere.Content;
using Coppermere.Storage;
using Dovudaz.View;
using VelModule.DataSetManager;
using VelModule.Network;
using Debugger = VovUzorudid.Diagnostics.Debugger;

namespace VelModule.Probeboard;

/// <summary>
/// Solver run without a window: RunGroup=night Levels=1-320 PlayCount=50 MoveMultiplier=1. Writes a table, a chart and a log, and ends the
/// program. The player's own data on this computer is neither read nor changed.
/// </summary>
/// <param name="arguments">Parsed by <see cref="EnvironmentArgumentHelper"/>.</param>
public sealed class WickSolverEnvironmentArgumentHandler(IReadOnlyDictionary<string, string> arguments)
{
    private const int Success = 0, Failure = 1, InvalidArguments = 2;
    private const int StepDelay = 5; // milliseconds between two steps of the program's loop
    private const float FinishTimeout = 10; // seconds for sending the remaining reports to the makers' server

    private static readonly TimeSpan ProgressInterval = TimeSpan.FromSeconds(1);

    public static bool IsValidArgument(IReadOnlyDictionary<string, string> arguments) => arguments.ContainsKey("rungroup") && arguments.ContainsKey("levels");

    /// <param name="content">Folder with the game's levels.</param>
    /// <param name="tables">Folder for the tables.</param>
    /// <returns>Exit code: 0 if all games were completed, all rows written, and all reports received by the makers' server.</returns>
    public int Activate(string content, string tables)
    {
        if (ReadSetting() is not { } setting)
        {
            Console.Error.WriteLine("PlayCount must be a whole number from 1, and MoveMultiplier a number above 0, such as 1.5.");
            return InvalidArguments;
        }

        Debugger.SetCurrentLogLevel(LogLevel.Error);
        GCSettings.LatencyMode = GCLatencyMode.Batch; // a concurrent garbage collection would slow down the games
        Preferences.Current = new(); // settings in memory, so that the player's own ones aren't changed
        Resources.Current = Resources.InFolder(content);
        DataSetManager.DataSetManager.Current = new(DataSetHandler.Load(Resources.Current), Preferences.Current, "", isOldPlayer: false)
        {
            ManualPostfix = DataSet(DataSetHandler.Load(Resources.Current)),
        };
        var sheets = new LocalSheets(tables);
        LocalServers.Add("sheets", sheets.Answer);

        using var loop = new GameLoop();
        var manager = SolverManager.Instance;
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var end = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        var table = sheets.FileOf(SolverManager.Document, setting.SheetName);
        var running = Play(setting, manager, Path.ChangeExtension(table, null));
        RunLoop(running, loop, manager);
        return Report(running, manager, table);

        void Stop(PosixSignalContext signal)
        {
            signal.Cancel = true; // prevents the program from ending before the finished games are written
            loop.FrameQueue.Post(manager.StopSolver);
        }
    }

    private async Task<bool> Play(SolverSetting setting, SolverManager manager, string folder)
    {
        var (log, runLog) = (new SolverWebRequest(), new RunLog(folder));
        runLog.Log($"StartApplication: {DateTime.Now}");
        foreach (var (key, value) in arguments) runLog.Log($"Parameter: {key}: {value}");
        manager.GameEnded += LogGame;
        var isComplete = await manager.StartSolver(setting, SolverConfigHelper.GetSolver());
        manager.GameEnded -= LogGame;
        log.SendLog(new(setting.SheetName, 0, manager.TimeTaken, "TOTAL"));
        runLog.Log($"OnEndSolver: {manager.TimeTaken.TotalSeconds}");
        return await log.Finish(FinishTimeout) && isComplete;

        void LogGame(CustomSolverResult game)
        {
            log.SendLog(new(setting.SheetName, game.LevelIndex, game.PlayTime, game.EndResult, game.InitialMoveCount, game.UsedMoveCount, game.GetValue()));
            runLog.Log($"OnEndGame: {game.PlayTime.TotalSeconds}");
        }
    }

    private static void RunLoop(Task running, GameLoop loop, SolverManager manager)
    {
        var nextProgress = ProgressInterval;
        var watch = Stopwatch.StartNew();
        while (!running.IsCompleted)
        {
            loop.Step((float)watch.Elapsed.TotalSeconds);
            watch.Restart();
            Thread.Sleep(StepDelay);
            if (Console.IsErrorRedirected || manager.TimeTaken < nextProgress) continue;
            nextProgress = manager.TimeTaken + ProgressInterval;
            Console.Error.Write($"\r{manager.GamesPlayed} of {manager.MaxGames} games{(manager.TimeLeft is { } left ? $", {left}" : "")} ");
        }

        if (!Console.IsErrorRedirected) Console.Error.Write("\r");
    }

    private static int Report(Task<bool> running, SolverManager manager, string table)
    {
        if (running.IsFaulted) Console.Error.WriteLine(running.Exception.GetBaseException().Message);
        if (manager.Records.Count == 0) Console.Error.WriteLine("Levels must contain at least one number, as in 1-10,15.");
        foreach (var record in manager.Records.Where(record => record.Failed > 0))
            Console.Error.WriteLine($"Level {record.Level}: {record.Failed} of {record.Games} games were aborted by an error.");
        var isComplete = running is { IsCompletedSuccessfully: true, Result: true } && manager.Records.Count > 0;
        var hasTable = ResultChart.SaveBeside(table, manager.Records);
        var won = $"{manager.Records.Sum(record => record.Won)} won{(hasTable ? $": {table}" : "")}";
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{manager.GamesPlayed} of {manager.MaxGames} games played in {manager.TimeTaken.TotalSeconds:0.0} s, {won}"));
        return isComplete ? Success : Failure;
    }

    private SolverSetting? ReadSetting()
    {
        var (count, moves) = (arguments.GetValueOrDefault("playcount", "1"), arguments.GetValueOrDefault("movemultiplier", "3"));
        if (!int.TryParse(count, CultureInfo.InvariantCulture, out var playCount) || playCount < 1) return null;
        if (Csv.Number(moves) is not { } multiplier || multiplier <= 0) return null;
        var group = arguments["rungroup"];
        return new(group.Length > 0 ? group : "RunGroup", arguments["levels"], PlayCount: playCount, AllowedMoveMultiplier: multiplier);
    }

    // Returns the name of the set of levels to play. If the argument is unknown or missing, it is the default set.
    private string DataSet(DataSetHandler sets) =>
        arguments.GetValueOrDefault("extraparameter") is { } name && sets.Find(name) is not null ? name : DataSetHandler.MasterSetName;
}
