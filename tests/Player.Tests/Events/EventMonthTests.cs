namespace Coppermere.Player.Tests;

/// <summary>Plays a February with 29 days. The days differ, for example by restarts and changes of the clock or the time zone.</summary>
public sealed class EventMonthTests : NewPlayer
{
    private const int Days = 29;

    private string _folder;

    [SetUp]
    public void Open()
    {
        _folder = Directory.CreateTempSubdirectory().FullName;
        EventDays.Open([
            nameof(DailyRewardManager), nameof(DailySpinManager), nameof(PremiumPassManager),
            .. CollectEventController.ManagedEvents.Select(controller => controller.Name),
        ]);
        Now = Local(2028, 2, 1);
        Kill();
    }

    [TearDown]
    public void Clean() => TestTimeZone.Set();

    [TestCase(nameof(DailyQuestManager), Days)]
    [TestCase(nameof(CandyDayManager), 8, Description = "Mondays and Fridays")]
    [TestCase(nameof(GoldTicketManager), 5, Description = "one a week")]
    public void Each_round_of_an_event_gives_one_reward(string name, int rounds)
    {
        var target = CollectEventController.ManagedEvents.Single(controller => controller.Name == name);
        Assert.That(CountPrizes(() => Collect(target), () => target.Claim().Count > 0), Is.EqualTo(rounds));
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(rounds * RewardTables.EventCoins.Count));
    }

    [Test]
    public void Season_has_three_tasks_each_day()
    {
        var quest = SeasonQuestManager.All.Single(quest => quest.IsAvailableDay);
        CountPrizes(CollectThree, () => quest.Claim().Count > 0);
        Assert.That(Wallet.GetItemCount(quest.Season.Coin), Is.EqualTo(Days * 3 * 50));

        void CollectThree()
        {
            for (var task = 0; task < 3; task++)
            {
                quest.Claim();
                Collect(quest);
            }
        }
    }

    [Test]
    public void Each_day_has_one_daily_reward() =>
        Assert.That(CountPrizes(() => { }, () => DailyRewardManager.ReceiveTodayReward().Count > 0), Is.EqualTo(Days));

    [Test]
    public void Each_day_has_one_free_spin() => Assert.That(CountPrizes(() => { }, () => DailySpinManager.Instance.Spin() is not null), Is.EqualTo(Days));

    [Test]
    public void Each_level_of_the_pass_gives_one_prize()
    {
        var levels = 0;
        Assert.That(CountPrizes(Play, Claim), Is.EqualTo(levels).And.GreaterThan(Days));

        void Play()
        {
            var before = PremiumPassManager.CurrentPassLevel;
            PremiumPassManager.AddStars(PremiumPassManager.MaxValuePerLevel);
            levels += PremiumPassManager.CurrentPassLevel - before;
        }

        static bool Claim() => PremiumPassManager.Free.Claim(PremiumPassManager.Free.Claimed.Count).Count > 0;
    }

    [TestCase(0, 200)]
    [TestCase(-1, 0, Description = "yesterday's")]
    public void Progress_from_another_device_only_counts_on_its_day(int day, int progress)
    {
        Pass(minutes: 3 * 24 * 60); // moves the clock to a Friday, when the event takes place
        CandyDayManager.Instance.LoadData(new() { ccdd = DateTimeWrapper.Today.AddDays(day), cdp = 200 });
        Assert.That(CandyDayManager.Instance.CurrentProgress, Is.EqualTo(progress));
    }

    [Test, Platform(Exclude = "Win", Reason = "The time zone can't be changed there.")]
    public void Rewards_are_neither_lost_nor_repeated_on_a_device_in_another_time_zone()
    {
        GoTo(DayOfWeek.Monday);
        Pass(minutes: 4 * 60);
        TestTimeZone.Set("Asia/Tokyo"); // in this time zone, it is already Tuesday
        var (quest, game) = (DailyQuestManager.Instance, new UGD { lst = DateTimeWrapper.Now });
        Collect(quest);
        DailyRewardManager.ReceiveTodayReward();
        quest.SaveData(game);
        DailyRewardManager.Instance.SaveData(game);
        var upload = game.ToJsonStr();

        TestTimeZone.Set();
        game = UGD.Read(upload);
        game.CorrectDates();
        quest.LoadData(game);
        DailyRewardManager.Instance.LoadData(game);
        Assert.That(quest.HasReward);
        TestTimeZone.Set("Asia/Tokyo");
        Assert.That(DailyRewardManager.ReceiveTodayReward(), Is.Empty);
    }

    [TestCase(0, 200, 2)]
    [TestCase(-1, 0, 0, Description = "yesterday's")]
    public void Season_tasks_from_another_device_only_count_on_their_day(int day, int progress, int count)
    {
        var quest = SeasonQuestManager.All.Single(quest => quest.IsAvailableDay);
        quest.LoadData(new() { lst = DateTimeWrapper.Now.AddDays(day), ["sep"] = 200, ["ccc"] = 2 });
        Assert.That((quest.CurrentProgress, quest.CurrentCount), Is.EqualTo((progress, count)));
    }

    [Test]
    public void Saving_during_a_level_at_midnight_keeps_its_progress()
    {
        var quest = SeasonQuestManager.All.Single(quest => quest.IsAvailableDay);
        LevelJournal.Current.Begin(1);
        quest.AddProgressInLevel(quest.GoalCount - 1);
        var won = LevelJournal.Current.Win(1);
        Pass(minutes: 12 * 60);
        quest.SaveData(new());
        Assert.That(quest.CurrentProgress, Is.EqualTo(quest.GoalCount - 1));
        quest.AddProgressInLevel(1); // progress during bonus time, after the level was won
        LevelJournal.Current.SetFinalScore(won, stars: 3);
        Assert.That(quest.Claim(), Is.Not.Empty);
        Assert.That(quest.CurrentProgress, Is.Zero);
    }

    [Test]
    public void Each_tournament_gives_one_prize()
    {
        EventDays.Open(RankingEvent.StarTournament.Name);
        var joined = 0;
        var prizes = CountPrizes(() => joined += Join() ? 1 : 0,
            () => Tournament.GetState() == RankingManager.State.ENDED && Tournament.Follow().Result && Tournament.Claim().Count > 0);
        Assert.That((joined > 5, joined - prizes is 0 or 1), Is.EqualTo((true, true)), "the last tournament may still be running");

        static bool Join()
        {
            if (Tournament.GetState() != RankingManager.State.STARTED || !Tournament.Join().Result) return false;
            Preferences.Current.Flush(); // writes changes to the disk, as at the end of each frame
            return true;
        }
    }

    private static RankingManager Tournament => Rankings.Of(RankingEvent.StarTournament);

    private int CountPrizes(Action play, Func<bool> claim)
    {
        var prizes = 0;
        for (var day = 1; day <= Days; day++)
        {
            Claim(); // takes rewards that are left from yesterday
            play();
            if (day % 6 != 0) Claim();
            switch (day % 6)
            {
                case 1:
                    Claim();
                    break;
                case 2:
                    Kill();
                    Claim();
                    break;
                case 3:
                    Pass(minutes: -2 * 24 * 60);
                    play();
                    Claim();
                    Pass(minutes: 2 * 24 * 60);
                    break;
                case 4:
                    TestTimeZone.Set("Pacific/Kiritimati"); // in this time zone, it is already tomorrow
                    play();
                    Claim();
                    TestTimeZone.Set("Pacific/Pago_Pago"); // in this time zone, it may still be yesterday
                    play();
                    Claim();
                    TestTimeZone.Set();
                    break;
            }
            Pass(minutes: 24 * 60);
        }
        return prizes;

        void Claim()
        {
            if (claim()) prizes++;
        }
    }

    private static void Collect(CollectEventController target)
    {
        target.OnGameStart();
        target.AddProgressInLevel(target.GoalCount);
        target.BookProgress();
    }

    // Kills the game, so that everything that isn't on the disk is lost.
    private void Kill()
    {
        Preferences.Current = new(_folder);
        Restart();
    }
}
