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
/// A series that nobody attends: RunGroup=night Levels=1-320 PlayCount=50 MoveMultiplier=1. It needs no screen, writes a table,
/// a picture and a log, and ends. It neither reads nor changes what belongs to the player of this computer.
/// </summary>
/// <param name="arguments">As <see cref="EnvironmentArgumentHelper"/> has read them.</param>
public sealed class WickSolverEnvironmentArgumentHandler(IReadOnlyDictionary<string, string> arguments)
{
    private const int AllWell = 0, SomethingFailed = 1, Misunderstood = 2;
    private const int BetweenLooks = 5; // milliseconds
    private const float LastWords = 10; // seconds for what the makers' log hasn't heard yet

    private static readonly TimeSpan BetweenNews = TimeSpan.FromSeconds(1);

    public static bool IsValidArgument(IReadOnlyDictionary<string, string> arguments) => arguments.ContainsKey("rungroup") && arguments.ContainsKey("levels");

    /// <param name="content">The folder with the game's levels.</param>
    /// <param name="tables">The folder into which the tables go.</param>
    /// <returns>For the shell: 0 if every game came to its end and is written down.</returns>
    public int Activate(string content, string tables)
    {
        if (ReadSetting() is not { } setting)
        {
            Console.Error.WriteLine("PlayCount is a whole number from 1 on, MoveMultiplier a number above 0, as in 1.5.");
            return Misunderstood;
        }

        Debugger.SetCurrentLogLevel(LogLevel.Error);
        GCSettings.LatencyMode = GCLatencyMode.Batch; // a collector beside the games would hold them up
        Preferences.Current = new(); // kept nowhere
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
        Attend(running, loop, manager);
        return Report(running, manager, table);

        void Stop(PosixSignalContext signal)
        {
            signal.Cancel = true; // what is played is written first
            loop.FrameQueue.Post(manager.StopSolver);
        }
    }

    private async Task<bool> Play(SolverSetting setting, SolverManager manager, string folder)
    {
        var (log, story) = (new SolverWebRequest(), new RunLog(folder));
        story.Log($"StartApplication: {DateTime.Now}");
        foreach (var (key, value) in arguments) story.Log($"Parameter: {key}: {value}");
        manager.GameEnded += Tell;
        var isWell = await manager.StartSolver(setting, SolverConfigHelper.GetSolver());
        manager.GameEnded -= Tell;
        story.Log($"OnEndSolver: {manager.TimeTaken.TotalSeconds}");
        log.SendLog(new(setting.SheetName, 0, manager.TimeTaken, "TOTAL"));
        return await log.Finish(LastWords) && isWell;

        void Tell(CustomSolverResult game)
        {
            story.Log($"OnEndGame: {game.PlayTime.TotalSeconds}");
            log.SendLog(new(setting.SheetName, game.LevelIndex, game.PlayTime, game.EndResult, game.InitialMoveCount, game.UsedMoveCount, game.GetValue()));
        }
    }

    private static void Attend(Task running, GameLoop loop, SolverManager manager)
    {
        var nextNews = BetweenNews;
        var watch = Stopwatch.StartNew();
        while (!running.IsCompleted)
        {
            loop.Step((float)watch.Elapsed.TotalSeconds);
            watch.Restart();
            Thread.Sleep(BetweenLooks);
            if (Console.IsErrorRedirected || manager.TimeTaken < nextNews) continue;
            nextNews = manager.TimeTaken + BetweenNews;
            Console.Error.Write($"\r{manager.GamesPlayed} of {manager.GamesInAll} games{(manager.TimeLeft is { } left ? $", {left:h\\:mm\\:ss} left" : "")} ");
        }

        if (!Console.IsErrorRedirected) Console.Error.Write("\r");
    }

    private static int Report(Task<bool> running, SolverManager manager, string table)
    {
        if (running.IsFaulted) Console.Error.WriteLine(running.Exception.GetBaseException().Message);
        if (manager.Records.Count == 0) Console.Error.WriteLine("There are no such levels.");
        foreach (var record in manager.Records.Where(record => record.Failed > 0))
            Console.Error.WriteLine($"Level {record.Level}: {record.Failed} of {record.Games} games broke off.");
        var isWell = running is { IsCompletedSuccessfully: true, Result: true } && manager.Records.Count > 0;
        var isHere = ResultPicture.SaveBeside(table, manager.Records);
        var won = $"{manager.Records.Sum(record => record.Won)} won{(isHere ? $": {table}" : "")}";
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{manager.GamesPlayed} of {manager.GamesInAll} games played in {manager.TimeTaken.TotalSeconds:0.0} s, {won}"));
        return isWell ? AllWell : SomethingFailed;
    }

    private SolverSetting? ReadSetting()
    {
        var (count, moves) = (arguments.GetValueOrDefault("playcount", "1"), arguments.GetValueOrDefault("movemultiplier", "3"));
        if (!int.TryParse(count, CultureInfo.InvariantCulture, out var playCount) || playCount < 1) return null;
        if (Csv.Number(moves) is not { } multiplier || multiplier <= 0) return null;
        var group = arguments["rungroup"];
        return new(group.Length > 0 ? group : "RunGroup", arguments["levels"], PlayCount: playCount, AllowedMoveMultiplier: multiplier);
    }

    // Only one that is written as in the table: all others mean the levels that everybody has.
    private string DataSet(DataSetHandler sets) =>
        arguments.GetValueOrDefault("extraparameter") is { } name && sets.Find(name) is not null ? name : DataSetHandler.MasterSetName;
}
