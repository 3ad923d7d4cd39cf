using Coppermere.Content;
using Coppermere.Stage;
using Coppermere.Storage;
using Tarnwick;
using VelModule.HotKeyView;
using VovUzorudid.Diagnostics;

namespace VelModule.Probeboard.Tests.Panel;

/// <summary>The tester's panel, with a hand on the mouse.</summary>
public sealed class PanelTests : IDebuggerWriter
{
    private const int HalfSecond = Clock.Rate / 2;

    private readonly List<string> _lines = [];

    public void Log(LogLevel level, string message) => _lines.Add(message);

    [TestCase(true, HalfSecond - 1, ExpectedResult = false)]
    [TestCase(true, HalfSecond + 3, ExpectedResult = true)]
    [TestCase(false, 5 * HalfSecond, ExpectedResult = false)]
    public bool Testers_hold_the_right_button(bool isTester, int frames)
    {
        using var game = new GameScreen();
        Define.IsDeploy = !isTester;
        ProbeboardManager.Instance.CreateProbeboardManager();
        Hold(game, frames);
        return ProbeboardManager.Instance.IsActive;
    }

    [Test]
    public void Players_have_nothing_of_it_until_a_server_makes_them_testers()
    {
        using var game = new GameScreen();
        ProbeboardManager.Instance.CreateProbeboardManager();
        Assert.That(game.World.Scenes.Lasting.Root.FindBelow<RightClickGestureDetector>(), Is.Null);
        Profile.SetUserLv(1 << 27);
        Hold(game, 2 * HalfSecond);
        Assert.That(ProbeboardManager.Instance.IsActive);
        Profile.SetUserLv(1);
        game.Step(2);
        Assert.That((ProbeboardManager.Instance.IsActive, game.World.Scenes.Lasting.Root.FindBelow<RightClickGestureDetector>()),
            Is.EqualTo((false, (object?)null)));
    }

    [Test]
    public void Makers_see_a_players_hand_without_making_him_a_tester()
    {
        using var game = new GameScreen();
        Debugger.DebuggerWriter = this;
        Debugger.SetCurrentLogLevel(LogLevel.Warning); // as players start the game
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
    public void Testers_read_above_the_board_how_hard_the_level_is()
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
            return game.World.Scenes.Lasting.Root.FindAllBelow<Label>().Select(label => label.Text);
        }
    }

    [Test]
    public void In_the_editor_the_right_button_is_not_for_it()
    {
        using var game = OpenTester();
        ProbeboardManager.Instance.CloseProbeboard();
        ProbeboardManager.Instance.ActivateGestureDetector(false);
        Hold(game, 2 * HalfSecond);
        Assert.That(ProbeboardManager.Instance.IsActive, Is.False);
    }

    [Test]
    public void Pictures_are_numbered_or_named_and_stay_in_their_folder()
    {
        using var game = OpenTester();
        game.World.SavePicture = file => File.WriteAllText(file, "");
        var folder = ScreenShotManager.Instance.DefaultPath = Directory.CreateTempSubdirectory().FullName;
        File.WriteAllText(Path.Combine(folder, "0.png"), "of yesterday");
        foreach (var name in new[] { null, "", "map/first", "last" }) ScreenShotManager.Instance.TakeScreenShot(name);
        Assert.That(Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(file => Path.GetRelativePath(folder, file)),
            Is.EquivalentTo(new[] { "0.png", "1.png", "2.png", Path.Combine("map", "first.png"), "last.png" }));
        Assert.That(() => ScreenShotManager.Instance.TakeScreenShot("../elsewhere"), Throws.ArgumentException);
    }

    [Test]
    public void A_level_goes_on_as_if_nothing_had_been()
    {
        using var game = OpenLevel();
        for (var tab = 0; tab < 5; tab++)
        {
            ProbeboardManager.Instance.Tab = tab;
            ProbeboardManager.Instance.OpenProbeboard();
            game.Step(HalfSecond);
            game.WinOneMove(); // nobody feels it
            game.PressEscape();
            Assert.That((ProbeboardManager.Instance.IsActive, game.Session.UsedMove), Is.EqualTo((false, 0)));
        }

        game.WinOneMove();
        Assert.That(game.Until(() => game.Session.IsMissionCompleted()));
    }

    [Test]
    public void A_level_brings_its_own_buttons()
    {
        using var game = OpenLevel();
        ProbeboardManager.Instance.OpenProbeboard();
        game.Step(2);
        game.Press("Fail (Ctrl+L)");
        Assert.That((ProbeboardManager.Instance.IsActive, game.Session.GetCurrentStateIndex()), Is.EqualTo((false, GameStateIndex.FAIL)));
    }

    [Test]
    public void A_level_that_is_won_can_no_longer_be_lost()
    {
        using var game = OpenLevel();
        game.WinOneMove();
        Assert.That(game.Until(() => game.Session.IsMissionCompleted()));
        game.Press(Key.L, Key.LeftControl); // while the last fruits fall
        Assert.That(game.Until(() => GameScreen.Popup is not null) && GameScreen.Popup == nameof(LevelCompletePopup), GameScreen.Popup);
    }

    [Test]
    public void A_purchase_can_be_made_to_fail()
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
    public void A_random_game_has_all_chests_ahead_of_it_and_none_of_those_behind([Values(0, 9999)] int former)
    {
        using var game = OpenTester();
        EpisodeClearManager.LastEpisodeRewardIndex = former;
        game.Press("A random game");
        var ahead = Enumerable.Range(PlayerInfo.HighestClearedLevelIndex + 1, EpisodeClearManager.RewardInterval).ToArray();
        var chest = ahead.First(EpisodeClearManager.IsRewardLevel);
        Assert.That(ahead.First(level => LevelJournal.Current.Win(level).Chest is not null), Is.EqualTo(chest));
    }

    [Test]
    public void What_opens_behind_the_panel_leaves_it_the_escape_key()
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
        game.World.Scenes.Lasting.Root.FindBelow<Choice>()!.Open();
        game.Step(2);
        game.PressEscape();
        Assert.That(ProbeboardManager.Instance.IsActive, Is.True);
        game.PressEscape();
        Assert.That(ProbeboardManager.Instance.IsActive, Is.False);
    }

    [Test]
    public void Testers_hurry_the_game_on()
    {
        using var game = OpenTester();
        ProbeboardManager.Instance.CloseProbeboard();
        game.Press(Key.RightBracket, Key.LeftAlt);
        Assert.That(game.World.TimeScale, Is.EqualTo(10));
    }

    [Test]
    public void Each_series_gets_a_number_and_keeps_what_is_written_behind_it()
    {
        using var game = OpenTester();
        var form = new SolverForm();
        form.Sheet += "&spring@Mira";
        form.BeginNext();
        Assert.That((form.Sheet, new SolverForm().Sheet), Is.EqualTo(($"{DateTime.Now:yyyyMMdd}#2&spring@Mira", form.Sheet)));
        form.Sheet = "night";
        Assert.That(form.Read().SheetName, Is.EqualTo("night"));
    }

    [Test]
    public void What_testers_switch_on_is_kept_until_they_forget_it()
    {
        using var game = OpenTester(tab: 1);
        CandyDayManager.TestCandyDay = true;
        Assert.That(Preferences.Current.HasKey("TEST_CANDY_DAY_KEY"));
        ChosenField.Current.Field = game.World.Scenes.Lasting.Root.FindBelow<CheatView>()!.Thing.FindAllBelow<TextField>()[^1];
        game.Write("TEST_CANDY_DAY_KEY");
        game.Press("Forget");
        Assert.That((CandyDayManager.TestCandyDay, Preferences.Current.HasKey("TEST_CANDY_DAY_KEY")), Is.EqualTo((false, false)));
    }

    [Test]
    public void Time_can_be_turned_and_turned_back()
    {
        using var game = OpenTester(tab: 0);
        var before = DateTimeWrapper.NowUtc;
        game.Press("+ 1 day");
        game.Press("- 1 hour");
        game.Press("Turn");
        ChosenField.Current.Field = game.World.Scenes.Lasting.Root.FindBelow<TextField>();
        game.Write("-2000000000"); // there is no such day
        game.Press("Turn");
        Assert.That((DateTimeWrapper.NowUtc - before).TotalMinutes, Is.EqualTo((23 * 60) + 30).Within(1));
        game.Press("Back to now");
        Assert.That(GameLoop.Current.The<DeviceClock>().TimeDiff, Is.Zero);
    }

    [Test]
    public void Each_level_that_is_played_gets_a_row()
    {
        using var game = new PlayedGame(PlayedGame.OneMove);
        Resources.Current = Resources.Current.Before(Resources.InMemory(new Dictionary<string, byte[]>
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
        game.Open(1); // he has left it
        Assert.That(game.UntilReady());
        Assert.That(PlayRecordManager.Instance.StartRecord("mine"));
        game.Open(1);
        Assert.That(game.UntilReady());
        game.WinOneMove();
        Assert.That(game.Until(() => PlayRecordManager.Instance.Rows == 2));
        PlayRecordManager.Instance.StopRecord();
        var rows = Csv.Read(File.ReadAllText(sheets.FileOf(PlayRecordManager.Document, "mine")));
        Assert.That(rows.Skip(1).Select(row => $"{row[1]} {row[3]} {row[4]} {row[6]} {row[7]} {row[8]}"),
            Is.EqualTo(new[] { "1 0 1 0 3 Strawberry:3", "1 3 2 1 2 " }), "the first try came before anything was written");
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

    private static void Hold(GameScreen game, int frames)
    {
        game.World.Input.ReportKeyDown(Key.RightButton);
        game.Step(frames);
        game.World.Input.ReportKeyUp(Key.RightButton);
        game.Step();
    }
}
