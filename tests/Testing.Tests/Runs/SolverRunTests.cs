using System.Net;
using System.Text;
using System.Web;
using Coppermere.Content;
using Coppermere.Storage;
using Dovudaz.BinarySerializer;
using Dovudaz.View;
using VelModule.Network;
using Settings = VelModule.ConfigurationSystem.Configuration;

namespace VelModule.Probeboard.Tests.Runs;

/// <summary>Tests solver runs with small levels.</summary>
public sealed class SolverRunTests : ServicesFixture
{
    private const string Easy = "moves: 3\ngoal: destroy a 3\nstars: 10 20 30\ncolors: c d e f\n\nboard:\n++++\ncdcd\naead\neacf\n";
    private const string Hopeless = "moves: 2\ngoal: destroy a 99\nstars: 10 20 30\ncolors: c d e f\n\nboard:\n++++\ncdcd\naead\neacf\n";

    private LocalSheets _sheets;

    [SetUp]
    public void Open()
    {
        _sheets = new(Directory.CreateTempSubdirectory().FullName);
        LocalServers.Add("sheets", _sheets.Answer);
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]>
        {
            ["vovuzorudid.configuration"] = Encoding.UTF8.GetBytes("""{ "hosts": { "sheets.coppermere.invalid": "sheets" } }"""),
            [LevelFiles.PathOf(1)] = Pack(Easy),
            [LevelFiles.PathOf(2)] = [1, 2, 3],
            [LevelFiles.PathOf(3)] = Pack(Hopeless),
        });
    }

    [TestCase("3-", "3 4 5")]
    [TestCase("-2", "1 2")]
    [TestCase("5,1-3,5", "5 1 2 3 5")]
    [TestCase("x, 2", "2")]
    [TestCase("9-7", "")]
    [TestCase("", "")]
    public void Lists_of_levels_are_parsed(string levels, string expected) =>
        Assert.That(string.Join(' ', new SolverSetting("", levels).CreateLevels(last: 5)), Is.EqualTo(expected));

    [Test]
    public void Random_mode_selects_some_of_the_levels()
    {
        var levels = new SolverSetting("", "1-10", RandomMode: true, RandomModeCount: 4).CreateLevels(10);
        Assert.That(levels.Distinct().Where(level => level is >= 1 and <= 10), Has.Exactly(4).Items);
    }

    [TestCase(1)]
    [TestCase(2, TestName = "Rows of two levels are written together")]
    public void Damaged_level_is_recorded_and_the_run_continues(int blockOfLevels)
    {
        SolverManager.Instance.SendLogLevelCount = blockOfLevels;
        var isComplete = Await(SolverManager.Instance.StartSolver(new("night", "1-3", PlayCount: 2), BasicSolver.Thoughtful));
        var rows = Csv.Read(File.ReadAllText(_sheets.FileOf(SolverManager.Document, "night")));
        Assert.That(rows.Select(row => row.Count), Is.All.EqualTo(21));
        Assert.That(rows.Skip(1).Select(row => $"{row[1]}.{row[2]} {row[3].Split(':')[0]}"),
            Is.EqualTo(new[] { "1.1 WIN", "1.2 WIN", "2.1 ERROR", "2.2 ERROR", "3.1 MOVE", "3.2 MOVE" }));
        Assert.That((isComplete, SolverManager.Instance.IsActive, SolverManager.Instance.GamesPlayed), Is.EqualTo((false, false, 6)));
    }

    [TestCase(false, 3)]
    [TestCase(true, 1)]
    public void Run_can_advance_after_the_first_win(bool advance, int games)
    {
        Assert.That(Await(SolverManager.Instance.StartSolver(new("", "1", AdvanceAfterWinning: advance, PlayCount: 3), BasicSolver.Thoughtful)));
        Assert.That(SolverManager.Instance.Records.Single().Games, Is.EqualTo(games));
    }

    [Test]
    public void Run_continues_if_its_log_cannot_be_written()
    {
        SolverManager.Instance.GameEnded += _ => throw new IOException("disk full");
        Assert.That(Await(SolverManager.Instance.StartSolver(new("", "1", PlayCount: 3), BasicSolver.Thoughtful)));
        Assert.That(TakeErrors(), Is.EqualTo(new[] { "disk full", "disk full", "disk full" }));
    }

    [TestCase(0, false)]
    [TestCase(7, true)]
    public void Runs_differ_unless_a_seed_is_set(int seed, bool isSame)
    {
        SolverConfigHelper.Seed = seed;
        Assert.That(Play() == Play(), Is.EqualTo(isSame));

        string Play()
        {
            var rows = new List<string>();
            SolverManager.Instance.GameEnded += AddRow;
            Await(SolverManager.Instance.StartSolver(new("", "3", PlayCount: 5), BasicSolver.Thoughtful, processors: 1));
            SolverManager.Instance.GameEnded -= AddRow;
            return string.Join('\n', rows);

            void AddRow(CustomSolverResult game) => rows.Add(string.Join(' ', game.GetValue()));
        }
    }

    [TestCase(2, 2.5f, 5)]
    [TestCase(30, 2.1f, 63)]
    public void Number_of_moves_can_be_multiplied(int moves, float multiplier, int expected)
    {
        var level = Pack(Hopeless.Replace("moves: 2", $"moves: {moves}"));
        var game = new SolverHandler(BasicSolver.Thoughtful, multiplier).Play(3, level, tryNumber: 1);
        Assert.That((game.InitialMoveCount, game.UsedMoveCount, game.CustomEndResult), Is.EqualTo((expected, expected, GameEndReason.MOVE)));
    }

    [Test]
    public void Stars_include_bonus_time_on_a_visible_board()
    {
        var level = Pack(Easy.Replace("10 20 30", "10 20 400"));
        var handler = new SolverHandler(BasicSolver.Thoughtful);
        using var session = new CustomPlayGameController(new CustomGameInitializer(), null, seed: 0);
        BinarySerializationManager.Load(session, level);
        session.StartGame();
        var watched = Await(handler.Watch(session, 1, tryNumber: 1, NextFrame, CancellationToken.None));
        Assert.That((SolvedGame.CountStars(session), watched.Stars, handler.Play(1, level, tryNumber: 1).Stars), Is.EqualTo((2, 3, 3)));

        Task NextFrame()
        {
            session.Update();
            return Task.CompletedTask;
        }
    }

    [Test]
    public void Solver_uses_the_settings()
    {
        Assert.That(((BasicSolver)SolverConfigHelper.GetSolver()).ScoreStrategy, Is.TypeOf<GetScoreByHintStrategy>());
        (SolverConfigHelper.PickStrategy, SolverConfigHelper.PickAIMean, SolverConfigHelper.PickAIDeviation) = (PickStrategy.PickWithTable, 0.5f, 0.25f);
        Assert.That(((BasicSolver)SolverConfigHelper.GetSolver()).PickStrategyStrategy, Is.TypeOf<PickStandardTableStrategy>()
            .With.Property("Mean").EqualTo(0.5f).And.Property("StdDeviation").EqualTo(0.25f));
    }

    [TestCase("RunGroup=night", null, TestName = "No levels: not a solver run")]
    [TestCase("RUNGROUP=night levels=1 PlayCount=2", 0, TestName = "All games completed")]
    [TestCase("RunGroup=night Levels=999", 1, TestName = "The level doesn't exist")]
    [TestCase("RunGroup=night Levels=", 1, TestName = "The list of levels is empty")]
    [TestCase("RunGroup=night Levels=1 PlayCount=many", 2, TestName = "The number of games isn't a number")]
    [TestCase("RunGroup=night Levels=1 MoveMultiplier=0", 2, TestName = "The multiplier is 0")]
    [TestCase("RunGroup=night Levels=1 MoveMultiplier=1,000.5", 2, TestName = "The multiplier is ambiguous")]
    public void Exit_code_shows_the_result_of_the_run(string arguments, int? expected)
    {
        var values = EnvironmentArgumentHelper.ParseArguments(arguments.Split(' '));
        int? code = WickSolverEnvironmentArgumentHandler.IsValidArgument(values)
            ? new WickSolverEnvironmentArgumentHandler(values)
                .Activate(Path.Combine(AppContext.BaseDirectory, "content"), Directory.CreateTempSubdirectory().FullName)
            : null;
        Assert.That((code, Preferences.Current.Keys.Count(key => !key.Contains("DataSet"))), Is.EqualTo((expected, 0)));
    }

    [Test]
    public void Each_run_has_its_own_log()
    {
        var tables = Directory.CreateTempSubdirectory().FullName;
        var values = EnvironmentArgumentHelper.ParseArguments(["RunGroup=night", "Levels=1", "PlayCount=2"]);
        for (var run = 0; run < 2; run++) new WickSolverEnvironmentArgumentHandler(values).Activate(Path.Combine(AppContext.BaseDirectory, "content"), tables);
        var logs = Directory.GetFiles(tables, "*.txt", SearchOption.AllDirectories);
        Assert.That(logs.Select(log => string.Join(' ', File.ReadLines(log).Select(line => line.Split(':')[0]))), Is.EqualTo(Enumerable.Repeat(
            "StartApplication Parameter Parameter Parameter OnEndGame OnEndGame OnEndSolver", 2)));
    }

    [TestCase(true, ExpectedResult = "1 WIN v3=1, 0 TOTAL: True")]
    [TestCase(false, ExpectedResult = "1 WIN v3=1: False", Description = "After a failed report, no more reports are sent.")]
    public string Results_are_reported_to_the_makers_server(bool isAvailable)
    {
        var reports = new List<string>();
        LocalServers.Add("sheets", async (request, _) =>
        {
            var query = HttpUtility.ParseQueryString(request.RequestUri!.Query);
            reports.Add($"{query["LevelIndex"]} {query["EndResult"]}{(query["v3"] is { } tryNumber ? $" v3={tryNumber}" : "")}");
            await GameLoop.Current.Waits.NextFrame(CancellationToken.None);
            return new(isAvailable ? HttpStatusCode.OK : HttpStatusCode.NotFound) { Content = new StringContent("") };
        });
        Settings.Current.Set(SolverWebRequest.LogUrlKey, "https://sheets.coppermere.invalid/log.xlg");
        var log = new SolverWebRequest();
        var game = new SolverHandler(BasicSolver.Thoughtful).Play(1, LevelFiles.Read(1), tryNumber: 1);
        log.SendLog(new("night", 1, game.PlayTime, game.EndResult, game.InitialMoveCount, game.UsedMoveCount, game.GetValue()));
        log.SendLog(new("night", 0, TimeSpan.Zero, "TOTAL"));
        var areAllSent = Await(log.Finish(seconds: 5));
        return $"{string.Join(", ", reports)}: {areAllSent}";
    }

    private static byte[] Pack(string level)
    {
        var game = new CustomGameInitializer();
        return BinarySerializationManager.Write(LevelText.Read(level, game), game);
    }
}
