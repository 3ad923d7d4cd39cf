using Coppermere.Content;
using Coppermere.Stage;
using Coppermere.Storage;
using HeartSystem;
using Tarnwick;
using VelModule.HotKeyView;
using VelModule.Lynxwood;
using VovUzorudid.Diagnostics;

namespace VelModule.Probeboard.Tests.Panel;

/// <summary>Tests the tester panel with simulated input.</summary>
public sealed class PanelTests : IDebuggerWriter
{
    private const int HalfSecond = Clock.Rate / 2;

    private readonly List<string> _lines = [];

    public void Log(LogLevel level, string message) => _lines.Add(message);

    [TestCase(true, HalfSecond - 1, ExpectedResult = false)]
    [TestCase(true, HalfSecond + 3, ExpectedResult = true)]
    [TestCase(false, 5 * HalfSecond, ExpectedResult = false)]
    public bool Holding_the_right_button_opens_the_panel_for_testers(bool isTester, int frames)
    {
        using var game = new GameScreen();
        Define.IsDeploy = !isTester;
        ProbeboardManager.Instance.CreateProbeboardManager();
        Hold(game, frames);
        return ProbeboardManager.Instance.IsActive;
    }

    [Test]
    public void Panel_exists_only_while_the_player_is_a_tester()
    {
        using var game = new GameScreen();
        ProbeboardManager.Instance.CreateProbeboardManager();
        Assert.That(game.World.Scenes.Persistent.Root.FindBelow<RightClickGestureDetector>(), Is.Null);
        Profile.SetUserLv(1 << 27);
        Hold(game, 2 * HalfSecond);
        Assert.That(ProbeboardManager.Instance.IsActive);
        Profile.SetUserLv(1);
        game.Step(2);
        Assert.That((ProbeboardManager.Instance.IsActive, game.World.Scenes.Persistent.Root.FindBelow<RightClickGestureDetector>()),
            Is.EqualTo((false, (object?)null)));
    }

    [Test]
    public void Touches_can_be_logged_for_normal_players()
    {
        using var game = new GameScreen();
        Debugger.DebuggerWriter = this;
        Debugger.SetCurrentLogLevel(LogLevel.Warning); // the default log level for players
        ProbeboardManager.Instance.CreateProbeboardManager();
        Profile.SetUserLv(1 << 23);
        game.World.Input.ReportDown(new(1, 2));
        game.Step();
        game.World.Input.ReportMove(new(1.5f, 2));
        game.Step(2);
        game.World.Input.ReportUp(new(1.5f, 2));
        game.Step(2);
        Debugger.InitializeLogLevel();
        Assert.That(Define.IsTesting, Is.False);
        Assert.That(_lines.Select(line => line.Split("EI] ")).Where(parts => parts.Length > 1).Select(parts => parts[1]),
            Is.EqualTo(new[] { "Began (1.00,2.00)", "Moved (1.50,2.00)", "Stationary (1.50,2.00)", "Ended (1.50,2.00)" }));
    }

    [Test]
    public void Difficulty_is_shown_above_the_board_for_testers()
    {
        using var game = new PlayedGame();
        Define.IsDeploy = false;
        ProbeboardManager.Instance.CreateProbeboardManager();
        Assert.That(Read(), Has.None.Contains("DD: "));
        game.Open(9);
        Assert.That(Read(), Has.One.Contains($"DD: {game.Session.CurrentDynamicDifficulty.Value}"));

        IEnumerable<string> Read()
        {
            game.Step(Clock.Rate + 1);
            return game.World.Scenes.Persistent.Root.FindAllBelow<Label>().Select(label => label.Text);
        }
    }

    [Test]
    public void Gesture_can_be_switched_off()
    {
        using var game = OpenTester();
        ProbeboardManager.Instance.CloseProbeboard();
        ProbeboardManager.Instance.ActivateGestureDetector(false);
        Hold(game, 2 * HalfSecond);
        Assert.That(ProbeboardManager.Instance.IsActive, Is.False);
    }

    [Test]
    public void Screenshots_are_numbered_or_named_and_stay_in_their_folder()
    {
        using var game = OpenTester();
        game.World.SavePicture = file => File.WriteAllText(file, "");
        var folder = ScreenShotManager.Instance.DefaultPath = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllText(Path.Combine(folder, "0.png"), "an older screenshot");
        foreach (var name in new[] { null, "", "map/first", "last" }) ScreenShotManager.Instance.TakeScreenShot(name);
        Assert.That(Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file)),
            Is.EquivalentTo(new[] { "0.png", "1.png", "2.png", Path.Combine("map", "first.png"), "last.png" }));
        Assert.That(() => ScreenShotManager.Instance.TakeScreenShot("../elsewhere"), Throws.ArgumentException);
    }

    [Test]
    public void Level_is_unchanged_after_the_panel_was_open()
    {
        using var game = OpenLevel();
        for (var tab = 0; tab < 5; tab++)
        {
            ProbeboardManager.Instance.Tab = tab;
            ProbeboardManager.Instance.OpenProbeboard();
            game.Step(HalfSecond);
            game.WinOneMove(); // this input is ignored while the panel is open
            game.PressEscape();
            Assert.That((ProbeboardManager.Instance.IsActive, game.Session.UsedMove), Is.EqualTo((false, 0)));
        }

        game.WinOneMove();
        Assert.That(game.Until(() => game.Session.IsMissionCompleted()));
    }

    [Test]
    public void Panel_shows_the_cheats_of_the_level()
    {
        using var game = OpenLevel();
        ProbeboardManager.Instance.OpenProbeboard();
        game.Step(2);
        game.Press("Fail (Ctrl+L)");
        Assert.That((ProbeboardManager.Instance.IsActive, game.Session.GetCurrentStateIndex()), Is.EqualTo((false, GameStateIndex.FAIL)));
    }

    [Test]
    public void Cheats_of_a_level_end_with_it_even_if_the_player_is_no_longer_a_tester()
    {
        using var game = OpenLevel();
        Define.IsDeploy = true;
        game.Open(1);
        Assert.That(HotKeyView.HotKeyView.Instance.KeyRegistries, Is.Empty);
    }

    [Test]
    public void Won_level_cannot_be_lost_by_a_cheat()
    {
        using var game = OpenLevel();
        game.WinOneMove();
        Assert.That(game.Until(() => game.Session.IsMissionCompleted()));
        game.Press(Key.L, Key.LeftControl); // shortcut of the cheat that loses the level, pressed while the last pieces fall
        Assert.That(game.Until(() => GameScreen.Popup is not null) && GameScreen.Popup == nameof(LevelCompletePopup), GameScreen.Popup);
    }

    [Test]
    public void Opening_the_editor_from_a_level_costs_no_life()
    {
        using var game = OpenLevel();
        var opened = 0;
        ProbeboardManager.Instance.OpenEditor = level =>
        {
            opened = level;
            PageManager.Clear(); // closes the level, as every change of the scene does
        };
        ProbeboardManager.Instance.OpenProbeboard();
        game.Step(2);
        game.Press("Level editor");
        Assert.That((opened, HeartManager.GetHeart()), Is.EqualTo((1, 5)));
    }

    [Test]
    public void A_cheat_can_make_a_purchase_fail()
    {
        using var game = new GameScreen();
        HotKeyHelper.FollowScreens();
        Define.IsDeploy = false;
        var answer = PurchasePopup.Kind.Show(new("A bundle", "1.99"));
        game.Step(2 * HalfSecond);
        ProbeboardManager.Instance.OpenProbeboard();
        game.Step(2);
        game.Press("Fail: PaymentDeclined");
        game.Step(2 * HalfSecond);
        Assert.That(answer.IsCompletedSuccessfully && answer.Result is not null and not VovUzorudid.Store.Reason.None);
    }

    [Test]
    public void Random_progress_keeps_only_later_chests([Values(0, 9999)] int lastReward)
    {
        using var game = OpenTester();
        EpisodeClearManager.LastEpisodeRewardIndex = lastReward;
        game.Press("Random progress");
        var ahead = Enumerable.Range(PlayerInfo.HighestClearedLevelIndex + 1, EpisodeClearManager.RewardInterval).ToArray();
        var chest = ahead.First(EpisodeClearManager.IsRewardLevel);
        Assert.That(ahead.First(level => LevelJournal.Current.Win(level).Chest is not null), Is.EqualTo(chest));
    }

    [Test]
    public void Escape_closes_the_panel_before_a_popup_behind_it()
    {
        using var game = OpenTester();
        PurchasePopup.Kind.Show(new("A bundle", "1.99")).Forget();
        game.Step(2 * HalfSecond);
        game.PressEscape();
        Assert.That((ProbeboardManager.Instance.IsActive, GameScreen.Popup), Is.EqualTo((false, nameof(PurchasePopup))));
    }

    [Test]
    public void Escape_closes_an_open_list_before_the_panel()
    {
        using var game = OpenTester(tab: 2);
        game.World.Scenes.Persistent.Root.FindBelow<DropDown>()!.Open();
        game.Step(2);
        game.PressEscape();
        Assert.That(ProbeboardManager.Instance.IsActive, Is.True);
        game.PressEscape();
        Assert.That(ProbeboardManager.Instance.IsActive, Is.False);
    }

    [Test]
    public void Shortcut_speeds_up_the_game()
    {
        using var game = OpenTester();
        ProbeboardManager.Instance.CloseProbeboard();
        game.Press(Key.RightBracket, Key.LeftAlt);
        Assert.That(game.World.TimeScale, Is.EqualTo(10));
    }

    [Test]
    public void Each_solver_run_gets_a_number_and_keeps_the_label()
    {
        using var game = OpenTester();
        var form = new SolverForm();
        form.Sheet += "&spring@Mira";
        form.SaveForNextRun();
        Assert.That((form.Sheet, new SolverForm().Sheet), Is.EqualTo(($"{DateTimeWrapper.Now:yyyyMMdd}#2&spring@Mira", form.Sheet)));
        form.Sheet = "night";
        Assert.That(form.Read().SheetName, Is.EqualTo("night"));
    }

    [Test]
    public void Leaving_a_level_stops_the_visible_solver_even_after_the_last_move()
    {
        using var game = StartVisibleSolver(levels: "1-2", sheet: "");
        var session = game.World.Scenes.Active.Root.FindBelow<CustomPlayGameView>()!.Controller;
        Assert.That(game.Until(() => session.GetCurrentStateIndex() == GameStateIndex.SUCCESS));
        game.PressEscape();
        Assert.That((SolverManager.Instance.IsActive, SolverManager.Instance.GamesPlayed), Is.EqualTo((false, 1)));
    }

    [TestCase(0)]
    [TestCase(1, Description = "the second level hasn't started yet")]
    public void Opening_another_page_stops_the_visible_solver(int gamesPlayed)
    {
        using var game = StartVisibleSolver(levels: "1-2", sheet: "");
        Assert.That(game.Until(() => SolverManager.Instance.GamesPlayed == gamesPlayed));
        Navigation.OpenLevel(2);
        game.Step();
        Assert.That((SolverManager.Instance.IsActive, game.World.Scenes.Active.Root.FindBelow<TrialPlay>()), Is.EqualTo((false, (TrialPlay?)null)));
    }

    [Test]
    public void Solver_tab_says_that_results_could_not_be_written()
    {
        VelModule.Network.LocalServers.Add("sheets", (_, _) => VelModule.Network.LocalServers.Text("<html>"));
        using var game = StartVisibleSolver(levels: "1", sheet: "night");
        Assert.That(game.Until(() => !SolverManager.Instance.IsActive));
        Assert.That(new SolverView().Thing.FindAllBelow<Label>(hiddenToo: true).Select(label => label.Text), Has.One.Contains("missing in the table"));
        game.TakeErrors();
    }

    [Test]
    public void Stored_test_settings_can_be_deleted()
    {
        using var game = OpenTester(tab: 1);
        CandyDayManager.TestCandyDay = true;
        Assert.That(Preferences.Current.HasKey("TEST_CANDY_DAY_KEY"));
        FocusedField.Current.Field = game.World.Scenes.Persistent.Root.FindBelow<CheatView>()!.Thing.FindAllBelow<TextField>()[^1];
        game.Write("TEST_CANDY_DAY_KEY");
        game.Press("Delete");
        Assert.That((CandyDayManager.TestCandyDay, Preferences.Current.HasKey("TEST_CANDY_DAY_KEY")), Is.EqualTo((false, false)));
    }

    [Test]
    public void Clock_can_be_shifted_and_reset()
    {
        using var game = OpenTester(tab: 0);
        var before = DateTimeWrapper.NowUtc;
        game.Press("+ 1 day");
        game.Press("- 1 hour");
        game.Press("Change");
        FocusedField.Current.Field = game.World.Scenes.Persistent.Root.FindBelow<TextField>();
        game.Write("-2000000000"); // this shift is ignored, because it would lead to an invalid date
        game.Press("Change");
        Assert.That((DateTimeWrapper.NowUtc - before).TotalMinutes, Is.EqualTo((23 * 60) + 30).Within(1));
        game.Press("Real time");
        Assert.That(GameLoop.Current.GetSingleton<DeviceClock>().TimeDiff, Is.Zero);
    }

    [Test]
    public void Each_played_level_is_recorded()
    {
        using var game = new PlayedGame(PlayedGame.OneMove);
        Resources.Current = Resources.Current.WithFallback(Resources.InMemory(new Dictionary<string, byte[]>
        {
            ["vovuzorudid.configuration"] = """{ "hosts": { "sheets.coppermere.invalid": "sheets" } }"""u8.ToArray(),
        }));
        var sheets = new LocalSheets(Directory.CreateTempSubdirectory().FullName);
        VelModule.Network.LocalServers.Add("sheets", sheets.Answer);
        Define.IsDeploy = false;
        ProbeboardManager.Instance.CreateProbeboardManager();
        game.Open(1);
        Assert.That(game.UntilReady());
        Assert.That(PlayRecordManager.Instance.StartRecord(" "), Is.False);
        game.Open(1); // opens the level again, which ends the first attempt
        Assert.That(game.UntilReady());
        Assert.That(PlayRecordManager.Instance.StartRecord("mine"));
        game.Open(1);
        Assert.That(game.UntilReady());
        game.WinOneMove();
        Assert.That(game.Until(() => PlayRecordManager.Instance.Rows == 2));
        PlayRecordManager.Instance.StopRecord();
        var rows = Csv.Read(File.ReadAllText(sheets.FileOf(PlayRecordManager.Document, "mine")));
        Assert.That(rows.Skip(1).Select(row => $"{row[1]} {row[3]} {row[4]} {row[6]} {row[7]} {row[8]}"),
            Is.EqualTo(new[] { "1 0 1 0 3 Strawberry:3", "1 3 2 1 2 " }), "the first attempt was before the recording");
    }

    private static PlayedGame OpenLevel()
    {
        var game = new PlayedGame(PlayedGame.OneMove);
        HotKeyHelper.FollowScreens();
        Define.IsDeploy = false;
        game.Open(1);
        Assert.That(game.UntilReady());
        return game;
    }

    private static GameScreen OpenTester(int tab = 1)
    {
        var game = new GameScreen();
        Define.IsDeploy = false;
        ProbeboardManager.Instance.CreateProbeboardManager();
        ProbeboardManager.Instance.Tab = tab;
        ProbeboardManager.Instance.OpenProbeboard();
        game.Step(2);
        return game;
    }

    private static OpenMap StartVisibleSolver(string levels, string sheet)
    {
        var content = Resources.InFolder(Path.Combine(AppContext.BaseDirectory, "content"));
        var game = new OpenMap(1, content: PlayedGame.Road(PlayedGame.OneMove, PlayedGame.OneMove).WithFallback(content));
        var form = Singleton<SolverForm>.Instance;
        (form.Levels, form.Games, form.Sheet) = (levels, "1", sheet);
        SolverView.Start();
        game.Step();
        return game;
    }

    private static void Hold(GameScreen game, int frames)
    {
        game.World.Input.ReportKeyDown(Key.RightButton);
        game.Step(frames);
        game.World.Input.ReportKeyUp(Key.RightButton);
        game.Step();
    }
}
