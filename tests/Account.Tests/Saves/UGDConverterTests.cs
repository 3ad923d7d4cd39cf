using System.Text.Json.Nodes;
using HeartSystem;
using Utility;
using VovUzorudid.Mirrorleaf;
using VovUzorudid.Store;

namespace Coppermere.Account.Tests;

public sealed class UGDConverterTests : ServicesFixture, IEventView
{
    private static readonly string[] SeasonFields = // names of the season's fields in a saved game
    [
        "sep", "drser", "ccc", "nyep", "drnyer", "nyqccc", "vep", "drver", "vqccc", "nsep", "drnser", "nsqccc",
        "sb1by", "sb2by", "sb3by", "sb4by", "sbb1b", "sbb2b", "nyb1by", "nyb2by", "nyb3by", "vb1by", "vb2by", "vb3by", "nsb1by", "nsb2by", "nsbb1by",
    ];

    [TestCase("Holiday", "sep 400 drser 1 ccc 2 sb1by 1 sbb1b 2 sb4by 3")]
    [TestCase("NewYear", "nyep 400 drnyer 1 nyqccc 2 nyb2by 1")]
    [TestCase("Valentine", "vep 400 drver 1 vqccc 2 vb1by 1 vb2by 2 vb3by 3")]
    [TestCase("NewSpring", "nsep 400 drnser 1 nsqccc 2 nsb1by 1 nsb2by 2 nsbb1by 3")]
    public void Saving_and_loading_keeps_everything_that_a_player_has(string season, string seasonValues)
    {
        Ship(("events", $"WinStreakManager 0 on\n{season}QuestManager 0 on"));
        var sunday = (long)(DateTimeWrapper.Today.AddDays(7 - (int)DateTimeWrapper.Today.DayOfWeek).AddHours(12) - DateTimeWrapper.Now).TotalSeconds;
        GameLoop.Current.GetSingleton<DeviceClock>().TimeDiff = sunday;
        var today = DateTime.SpecifyKind(DateTimeWrapper.Today, DateTimeKind.Unspecified);
        var later = DateTimeWrapper.TomorrowUtc;
        var game = new UGD
        {
            hcli = 60, hali = 61, lst = DateTimeWrapper.Now,
            ihet = later, bmhet = later.AddHours(1), mh = 7, mbh = 8,
            pbc = 210, pbmdt = later.AddHours(2),
            cdqd = today, dqp = 3, drdqr = 1, dqdd = 94_000_005,
            ccdd = today.AddDays(-2), cdp = 300, drcdr = 1,
            lgtpd = today.AddDays(-1), gt = 4,
            ws = 2, ldrg = today, drs = 5, ldsdc = today.AddDays(-3),
            gs = 6, cpl = 3, cfri = [0, 2], cpri = [1], ip = 1,
            fc = 2, ir = 1, bbbc = 2,
            once = new()
            {
                ["HAS_PURCHASED_beginnersbundle"] = 2, ["RECEIVED_FREE_GIFT"] = 1, ["CANDY_DAY_COLLECT_COLOR_INDEX_KEY"] = 3,
                ["HAVE_EVER_SEEN_WinStreakPopup_KEY"] = 1,
                ["star_tournament_EVENT_ID"] = 9, ["star_tournament_GROUP_ID"] = 2, ["star_tournament_SCORE"] = 14, ["star_tournament_LAST_ORDER"] = 3,
            },
            times = new() { [BoosterInfo.Of(BoosterType.BOMB).TimerKey] = later.AddHours(4), [TreasureHuntManager.TimerKey] = later.AddHours(3) },
            texts = new() { ["USER_MANAGER_NAME"] = "Fox", ["USER_MANAGER_ID"] = "another computer", ["star_tournament_GROUP_NAME"] = "group_6" },
        };
        Wallet.SaveData(game);
        game.iitem["coin"] = 2_450;
        foreach (var name in SeasonFields) game[name] = 0;
        foreach (var pair in seasonValues.Split(' ').Chunk(2)) game[pair[0]] = int.Parse(pair[1]);

        new UGDConverter().SaveToClient(UGD.Read(game.ToJsonStr()));
        Restart();
        GameLoop.Current.GetSingleton<DeviceClock>().TimeDiff = sunday;
        var loaded = (UGD)new UGDConverter().LoadFromClient(-1);
        loaded.lst = game.lst;
        Assert.That(Lines(loaded), Is.EqualTo(Lines(game)));

        static IEnumerable<string> Lines(UGD game) => JsonNode.Parse(game.ToJsonStr())!.AsObject().Select(member => member.ToString()).Order();
    }

    [TestCase(true, Description = "by a server")]
    [TestCase(false, Description = "on this computer")]
    [Platform(Exclude = "Win", Reason = "The game was saved in UTC, and Windows ignores TZ.")]
    public void Game_of_an_earlier_version_is_loaded_completely(bool isSaved)
    {
        var folder = Path.Combine(TestContext.CurrentContext.TestDirectory, "Saves", "Earlier");
        if (!isSaved) Preferences.Current = new(folder) { IsOpenElsewhere = true }; // prevents writing, so that the sample files stay unchanged
        Restart();
        var spring = SeasonQuestManager.Of(Season.NewSpring);
        var events = EventController.ManagedEvents.Where(controller => controller is not SeasonQuestManager || controller == spring);
        EventDays.Open(events.Select(controller => controller.Name));
        Loop.GetSingleton<DeviceClock>().TimeDiff =
            (long)(new DateTime(2030, 1, 4, 19, 5, 0, DateTimeKind.Utc) - DateTimeWrapper.NowUtc).TotalSeconds; // five minutes after this game was saved
        UserManager.UserName = "Fox";
        if (isSaved) new UGDConverter().SaveToClient(UGD.Read(File.ReadAllText(Path.Combine(folder, "saved.json"))));

        Assert.That((PlayerInfo.HighestClearedLevelIndex, Wallet.GetItemCount("coin"), Wallet.GetItemCount("hammer")), Is.EqualTo((41, 102, 5)));
        var minutes = Math.Round(LocalTimerManager.GetTimer(TreasureHuntManager.TimerKey)!.Span.TotalMinutes);
        Assert.That((TreasureHuntManager.State, TreasureHuntManager.ChestKeyLevel, minutes), Is.EqualTo((TreasureHuntState.REQUIRE_CHEST_KEY, 45, 85)));
        Assert.That((PiggyBankManager.GetCoins(), PiggyBankManager.GetMaxCoin(), WinStreakManager.GetWinStreak()), Is.EqualTo((58, 500, 2)));
        Assert.That((PremiumPassManager.CurrentPassLevel, PremiumPassManager.GotStars, PremiumPassManager.IsPremium, PremiumPassManager.Free.IsClaimed(1)),
            Is.EqualTo((4, 2, true, true)));
        Assert.That((CandyDayManager.Instance.CurrentProgress, CandyDayManager.Instance.CurrentColorIndex, DailyQuestManager.Instance.CurrentProgress),
            Is.EqualTo((111, 3, 10)));
        Assert.That((DailyRewardManager.Instance.CanReceive, UserManager.UserName, spring.CurrentProgress), Is.EqualTo((false, "Fox", 123)));
    }

    [Test]
    public void Loading_a_game_with_open_views_keeps_the_state_of_its_events()
    {
        Ship(("events", "DailySpinManager 25 on\nHolidayQuestManager 1 on"));
        foreach (var controller in EventController.ManagedEvents)
        {
            controller.Initialize();
            controller.AddView(this);
        }
        Wallet.Gain("dailyspin", 1, "test");
        var game = new UGD { hcli = 60, lst = DateTimeWrapper.Now, ldsdc = DateTimeWrapper.Now, iitem = new() { ["dailyspin"] = 0 } };
        (game["sep"], game.once) = (400, new() { ["HOLIDAY_EVENT_COLLECT_COLOR_INDEX_KEY"] = 3 });
        new UGDConverter().SaveToClient(game);

        var quest = SeasonQuestManager.Of(Season.Holiday);
        Assert.That((quest.CurrentProgress, quest.CurrentColorIndex, DailySpinManager.Instance.SpinCount), Is.EqualTo((400, 3, 0)));
    }

    void IEventView.Redraw()
    {
        foreach (var controller in EventController.ManagedEvents) _ = controller.GetCurrentStatus();
    }

    [TestCase("", "PiggyBankPopup")]
    [TestCase(""", "once": { "RECEIVED_FREE_GIFT": 1 }""", "PiggyBankPopup")]
    [TestCase(""", "once": { "HAVE_EVER_SEEN_DailyQuestPopup_KEY": 1 }""", "DailyQuestPopup")]
    public void Events_are_introduced_only_once_whatever_version_has_saved_the_game(string once, string known)
    {
        Ship(("events", "PiggyBankManager 12 on\nDailyQuestManager 42 on"));
        new UGDConverter().SaveToClient(UGD.Read($$"""{ "hcli": 41{{once}} }"""));
        Assert.That(Preferences.Current.Keys.Where(key => key.StartsWith("HAVE_EVER_SEEN_", StringComparison.Ordinal)),
            Is.EqualTo(new[] { $"HAVE_EVER_SEEN_{known}_KEY" }));
    }

    [Test]
    public void Game_from_a_computer_with_a_fast_clock_does_not_block_daily_events()
    {
        Ship(("events", "DailyRewardManager 0 on\nDailySpinManager 0 on\nDailyQuestManager 0 on"));
        var ahead = DateTimeWrapper.Now.AddYears(1);
        var game = new UGD
        {
            lst = ahead, ldrg = ahead.Date, ldsdc = ahead, cdqd = ahead.Date,
            dqp = 100, drdqr = 1, lgtpd = ahead.Date, ihet = ahead.ToUniversalTime().AddMinutes(30),
        };
        new UGDConverter().SaveToClient(UGD.Read(game.ToJsonStr()));
        Assert.That(HeartManager.GetInfiniteHeartTimer()!.Span.TotalMinutes, Is.EqualTo(30).Within(0.1));
        Assert.That(((UGD)new UGDConverter().LoadFromClient(-1)).lgtpd, Is.EqualTo(DateTimeWrapper.Today), "golden tickets from the future count as today's");
        Assert.That((DailyRewardManager.Instance.CanReceive, DailyQuestManager.Instance.GetCurrentStatus()),
            Is.EqualTo((false, EventController.Status.CLEAR)), "both were taken today");

        GameLoop.Current.GetSingleton<DeviceClock>().TimeDiff = 24 * 60 * 60;
        Assert.That((DailyRewardManager.Instance.CanReceive, DailySpinManager.Instance.SpinCount, DailyQuestManager.Instance.GetCurrentStatus()),
            Is.EqualTo((true, 1, EventController.Status.NORMAL)));
    }
}
