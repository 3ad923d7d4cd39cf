using HeartSystem;
using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Popups;

/// <summary>Rewards of a popup must be booked as soon as the player clicks, whatever happens afterwards.</summary>
public sealed class GiftTests
{
    private GameScreen _game;

    [SetUp]
    public void Open() => _game = new();

    [TearDown]
    public void Close() => _game.Dispose();

    [Test]
    public void Closing_the_daily_gift_claims_it([Values("Claim", "Escape", "Beside", "Close button")] string closing)
    {
        Show(DailyRewardPopup.Kind.Show());
        CloseBy(closing);
        Assert.That((Wallet.GetItemCount("liner"), Wallet.GetItemCount("coin"), DailyRewardManager.DidReceivedCurrentReward), Is.EqualTo((1, 10, true)));
        _game.PressEscape(); // must have no effect, because the gift is already claimed
        AssertPopupsAreClosed();
        Assert.That((Wallet.GetItemCount("liner"), Wallet.GetItemCount("coin")), Is.EqualTo((1, 10)));
    }

    [Test]
    public void Daily_gift_shown_before_midnight_can_be_claimed_afterwards()
    {
        EventDays.GoTo(DayOfWeek.Monday);
        DailyRewardManager.ReceiveTodayReward();
        EventDays.PassMidnight();
        EventDays.GoTo(DayOfWeek.Tuesday);
        Show(DailyRewardPopup.Kind.Show());
        EventDays.PassMidnight();
        _game.Press("Claim");
        Assert.That((Wallet.GetItemCount("hammer") > 0, DailyRewardManager.DidReceivedCurrentReward, DailyRewardManager.DailyRewardStreak),
            Is.EqualTo((true, false, 2)), "the third gift is still available");
        AssertPopupsAreClosed();
    }

    [Test]
    public void Open_popups_offer_the_next_gift_and_videos_at_midnight()
    {
        EventDays.GoTo(DayOfWeek.Monday);
        DailyRewardManager.ReceiveTodayReward();
        RewardVideo.Receive(0);
        RewardVideoAds.Source = new WatchedVideos();
        Show(RewardVideoPopup.Kind.Show());
        Show(DailyRewardPopup.Kind.Show());
        EventDays.PassMidnight();
        _game.Step();
        _game.Press("Claim");
        Assert.That(_game.Until(() => GameScreen.Popup == nameof(RewardVideoPopup) && !PopupManager.IsChanging));
        _game.Press("<sprite=0> Watch film 1");
        Assert.That((DailyRewardManager.DidReceivedCurrentReward, RewardVideo.TodayWatchCount), Is.EqualTo((true, 1)));
    }

    [Test]
    public void Closing_a_gift_claims_it([Values("Claim", "Escape", "Beside", "Close button")] string closing)
    {
        Gift.RememberVisit();
        _game.World.GetSingleton<DeviceClock>().TimeDiff += 5 * 24 * 60 * 60;
        _game.World.App.Pause(); // as if the player switched to another program
        _game.World.App.Resume();
        Show(Notices.WelcomeBack.Show());
        CloseBy(closing);
        Assert.That((Gift.WelcomeBack.IsDue(), Gift.ExtraMoves), Is.EqualTo((false, 5)));
    }

    [Test]
    public void Closing_the_free_boosters_claims_them([Values("Claim", "Escape", "Beside", "Close button")] string closing)
    {
        Show(BoosterPurchasePopup.Kind.Show(new(FreeUnlockBoosters.Find(7)!, IsFree: true)));
        CloseBy(closing);
        Assert.That((Wallet.GetItemCount("hammer"), FreeUnlockBoosters.Find(7)), Is.EqualTo((6, (BoosterInfo?)null)));
        AssertPopupsAreClosed();
    }

    [Test]
    public void Chest_of_an_episode_is_given_once()
    {
        PlayerInfo.Clear(7);
        Show(EpisodeClearPopup.Open(EpisodeClearManager.TryToOpenChest(7)!));
        var owned = Owned();
        Assert.That((EpisodeClearManager.IsRewardAvailable(7), owned), Is.EqualTo((false, 3)));
        for (var i = 0; i < 4; i++) _game.Click(Vector2.Zero);
        AssertPopupsAreClosed();
        Assert.That(Owned(), Is.EqualTo(owned));

        static int Owned() => new[] { "coin", "liner", "bomb", "rainbow", "hammer", "swap", "hmissile", "vmissile" }
            .Count(item => Wallet.GetItemCount(item) > InventoryConfig.InventoryItems.First(known => known.Id == item).Count);
    }

    [Test]
    public void Mail_gives_lives_only_up_to_the_limit()
    {
        HeartManager.UseHeart(2, "test");
        MailBox.AddSavedHeart(3);
        Show(MailBoxPopup.Kind.Show());
        for (var i = 0; i < 3; i++) _game.Press("Take");
        Assert.That((HeartManager.GetHeart(), MailBox.SavedHeartCount), Is.EqualTo((5, 1)));
    }

    [Test]
    public void Gift_is_given_once()
    {
        PlayerInfo.Clear(5);
        foreach (var hasReward in new[] { true, false })
        {
            Show(Notices.FreeGift.Show());
            _game.Press("Claim");
            Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(200));
            Assert.That(_game.Until(() => GameScreen.Popup == nameof(RewardPopup), 60), Is.EqualTo(hasReward));
            while (GameScreen.Popup is not null) _game.Click(Vector2.Zero);
            _game.Until(() => !PopupManager.IsChanging);
        }
    }

    [Test]
    public void Returning_player_gets_a_gift_and_extra_moves()
    {
        Gift.RememberVisit();
        Pass(days: 3.9);
        Assert.That(Gift.WelcomeBack.IsDue(), Is.False);
        Pass(days: 0.2);
        Assert.That(Gift.WelcomeBack.Receive(), Is.True);
        Assert.That((Gift.WelcomeBack.IsDue(), Moves()), Is.EqualTo((false, 21)));
        Pass(days: 0.1);
        Assert.That(Moves(), Is.EqualTo(16));

        static int Moves() => LevelSession.Open(1)!.GetAllowedMove();
    }

    [Test]
    public void Daily_visits_to_the_map_prevent_the_gift_for_returning_players()
    {
        Gift.RememberVisit();
        for (var day = 1; day <= 5; day++)
        {
            Pass(days: 1);
            AutomaticPopups.Queue();
        }
        Assert.That(Gift.WelcomeBack.IsDue(), Is.False);
    }

    [Test]
    public void Video_counts_with_its_reward_and_unlocks_the_next_one()
    {
        var ads = new ManualAds();
        RewardVideoAds.Source = ads;
        Show(RewardVideoPopup.Kind.Show());
        PressVideo(0);
        PressVideo(0); // a second click while the video is running
        ads.End(seen: false);
        Assert.That((ads.Shown, RewardVideo.TodayWatchCount, ScreenMultiLock.IsLock), Is.EqualTo((1, 0, false)));

        foreach (var (watched, item) in new[] { (0, "liner"), (1, "bomb"), (2, "rainbow") })
        {
            PressVideo(watched);
            ads.End(seen: true);
            Assert.That((Wallet.GetItemCount(item), Wallet.GetItemCount("coin"), RewardVideo.TodayWatchCount), Is.EqualTo((1, 8 * (watched + 1), watched + 1)));
            Assert.That(_game.Until(() => GameScreen.Popup == nameof(RewardPopup)));
            while (GameScreen.Popup == nameof(RewardPopup)) _game.Click(Vector2.Zero);
            _game.Until(() => !PopupManager.IsChanging);
        }
        AssertPopupsAreClosed();

        void PressVideo(int watched) => _game.Press($"<sprite=0> Watch film {watched + 1}");
    }

    [Test]
    public void Videos_watched_on_another_computer_are_not_shown_again()
    {
        var ads = new ManualAds();
        RewardVideoAds.Source = ads;
        Show(RewardVideoPopup.Kind.Show());
        RewardVideo.LoadData(new() { lst = DateTimeWrapper.Now, fc = 3 }); // the other computer's game is loaded while the popup is open
        _game.Press("<sprite=0> Watch film 1");
        Assert.That(ads.Shown, Is.Zero, "this video would have no reward");
    }

    [TestCase(false, 1, "liner", 2, Description = "the videos of the new day")]
    [TestCase(true, 2, "bomb", 1)]
    public void Video_gives_the_promised_reward_after_midnight(bool isRunning, int video, string item, int count)
    {
        var ads = new ManualAds();
        RewardVideoAds.Source = ads;
        EventDays.GoTo(DayOfWeek.Monday);
        RewardVideo.Receive(0);
        Show(RewardVideoPopup.Kind.Show());
        if (!isRunning) EventDays.PassMidnight();
        _game.Step();
        _game.Press($"<sprite=0> Watch film {video}");
        if (isRunning) EventDays.PassMidnight();
        ads.End(seen: true);
        Assert.That(Wallet.GetItemCount(item), Is.EqualTo(count));
    }

    [Test]
    public void Life_for_a_video_goes_to_the_mailbox_if_all_lives_are_full()
    {
        var ads = new ManualAds();
        RewardVideoAds.Source = ads;
        HeartManager.UseHeart(1, "test");
        Show(HeartPopup.Kind.Show());
        _game.Press("+1  <sprite=1>");
        _game.World.GetSingleton<DeviceClock>().TimeDiff += 31 * 60;
        ads.End(seen: true);
        Assert.That((HeartManager.GetHeart(), MailBox.SavedHeartCount), Is.EqualTo((5, 1)));
    }

    private void Pass(double days) => _game.World.GetSingleton<DeviceClock>().TimeDiff += (long)(days * 24 * 60 * 60);

    private void CloseBy(string closing)
    {
        switch (closing)
        {
            case "Claim": _game.Press("Claim"); break;
            case "Escape": _game.PressEscape(); break;
            case "Beside": _game.ClickOutsidePopup(); break;
            case "Close button": _game.Click("Close"); break;
        }
    }

    private void Show(Task popup)
    {
        popup.Forget();
        Assert.That(_game.Until(() => !PopupManager.IsChanging && !ScreenMultiLock.IsLock));
    }

    private void AssertPopupsAreClosed() =>
        Assert.That((_game.Until(() => GameScreen.Popup is null, 600), _game.Until(() => !ScreenMultiLock.IsLock, 60)), Is.EqualTo((true, true)));

    /// <summary>Ads that run until the test ends them.</summary>
    private sealed class ManualAds : IVideoAds
    {
        private TaskCompletionSource<bool>? _running;

        public int Shown { get; private set; }

        public bool IsReady => true;

        public Task<bool> Show(string zone)
        {
            Shown++;
            _running = new();
            return _running.Task;
        }

        public void End(bool seen) => _running!.SetResult(seen);
    }
}
