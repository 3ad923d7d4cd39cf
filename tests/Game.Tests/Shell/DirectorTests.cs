using Coppermere.Storage;
using Utility;

namespace Custom.Tests.Shell;

public sealed class DirectorTests
{
    private const string Version = "LAST_SYNC_VERSION_KEY";

    private GameScreen _game;

    [SetUp]
    public void Open() => _game = new();

    [TearDown]
    public void Close() => _game.Dispose();

    [Test]
    public void Early_players_keep_what_they_had()
    {
        Preferences.Current.SetString("themes.0.levels.0", """{"Grade":3}""");
        Preferences.Current.SetString("themes.0.levels.7", """{"Other":1}""");
        Preferences.Current.SetString("themes.3.levels.1", """{"Grade":1,"Grade":2}""");
        Wallet.Gain("timer_or_move", 4, "early");
        var swaps = Wallet.GetItemCount("swap");
        Start();
        Assert.That(Enumerable.Range(1, 4).Select(StarCount.Get), Is.EqualTo(new[] { 3, 0, 2, 0 }));
        Assert.That((PlayerInfo.HighestClearedLevelIndex, Wallet.GetItemCount("swap") - swaps), Is.EqualTo((3, 12)));
        VersionNews.Current.CheckSyncVersion();
        Assert.That(VersionNews.Current.IsRenewalUpdate, "also at the next start, until he has his present");
    }

    [TestCase("", false, true)] // the earliest ones stored none
    [TestCase("21.1100.00", true, true)]
    [TestCase("23.1231.00", true, false)]
    [TestCase("24.0101.00", false, false)]
    public void Progress_is_never_lowered_and_news_are_told_once(string stored, bool hasNews, bool sendsAll)
    {
        Preferences.Current.SetString(Version, stored);
        if (stored.Length == 0) Preferences.Current.DeleteKey(Version);
        PlayerInfo.Clear(40);
        Start();
        Assert.That((PlayerInfo.HighestClearedLevelIndex, VersionNews.Current.IsRenewalUpdate, VersionNews.Current.NeedShowUpdatePopup),
            Is.EqualTo((40, false, hasNews)));
        Assert.That(VersionNews.Current.IsNeedAllClientDataUpload, Is.EqualTo(sendsAll));
        Assert.That(Preferences.Current.GetString(Version), Is.EqualTo(Tarnwick.Platform.Version));
    }

    [Test]
    public void Support_can_put_a_player_before_a_level()
    {
        StarCount.Set(2, 1);
        Start();
        Wallet.Gain("level_control", 31, "support");
        Assert.That((PlayerInfo.HighestClearedLevelIndex, StarCount.Get(2), StarCount.Get(30), StarCount.Get(31)), Is.EqualTo((30, 3, 3, 0)));
    }

    [TestCase("piggybank", 250)]
    [TestCase("piggybank_control", 420)]
    public void A_piggy_bank_is_emptied_with_the_very_gain_that_pays_it_out(string item, int coins)
    {
        PiggyBankManager.AddCoin(250);
        Start();
        Wallet.Gain(item, 1, "iap");
        Assert.That((Wallet.GetItemCount("coin"), PiggyBankManager.GetCoins()), Is.EqualTo((coins, 0)));
    }

    [TestCase("premiumpass")]
    [TestCase("premiumpassbundle")]
    public void Who_has_paid_for_the_pass_has_it(string article)
    {
        Start();
        Wallet.Gain(TallymanConfig.GetShopItemByID(article)!, "iap");
        Assert.That(PremiumPassManager.IsPremium);
    }

    [Test]
    public void What_was_paid_for_earlier_comes_with_the_start()
    {
        Preferences.Current.SetString("LOCAL_STORE_PENDING", """[{"TransactionId":"first","ShopItemId":"coin70"}]""");
        Start();
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(70));
    }

    [TestCase(false, 1f)]
    [TestCase(true, 0f)]
    public void The_time_played_is_kept_unless_the_player_wants_nothing_kept(bool isDeleted, float kept)
    {
        Start();
        _game.Step(Clock.Rate);
        var stored = Preferences.Current;
        if (isDeleted) PlayerInfo.Delete();
        _game.World.App.Quit();
        Assert.That(stored.GetFloat("LIFETIME_PLAY_TIME_KEY"), Is.EqualTo(kept).Within(0.1));
    }

    [Test]
    public void Every_midnight_is_followed_by_another()
    {
        Start();
        Assert.That(LocalTimerManager.GetTimer("TOMORROW_TIMER_KEY")!.DestTimeUtc, Is.EqualTo(DateTimeWrapper.Tomorrow.ToUniversalTime()));
        _game.World.The<DeviceClock>().TimeDiff = 24 * 60 * 60;
        _game.Step(Clock.Rate);
        Assert.That(LocalTimerManager.GetTimer("TOMORROW_TIMER_KEY")!.DestTimeUtc, Is.EqualTo(DateTimeWrapper.Tomorrow.ToUniversalTime()));
    }

    private void Start()
    {
        Director.Instance.Initialize().Forget();
        Assert.That(_game.Until(() => Director.Instance.IsDirectorInitialized, frameLimit: 60));
    }
}
