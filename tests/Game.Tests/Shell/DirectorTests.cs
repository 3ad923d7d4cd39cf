using Coppermere.Storage;
using Utility;

namespace Custom.Tests.Shell;

public sealed class DirectorTests
{
    private const string VersionKey = "LAST_SYNC_VERSION_KEY";

    private GameScreen _game;

    [SetUp]
    public void Open() => _game = new();

    [TearDown]
    public void Close() => _game.Dispose();

    [Test]
    public void Progress_and_items_of_early_versions_are_converted()
    {
        Preferences.Current.SetString("themes.0.levels.0", """{"Grade":3}""");
        Preferences.Current.SetString("themes.0.levels.7", """{"Other":1}""");
        Preferences.Current.SetString("themes.3.levels.1", """{"Grade":1,"Grade":2}""");
        Wallet.Gain("timer_or_move", 4, "early");
        var swaps = Wallet.GetItemCount("swap");
        Start();
        Assert.That(Enumerable.Range(1, 4).Select(StarCount.Get), Is.EqualTo(new[] { 3, 0, 2, 0 }));
        Assert.That((PlayerInfo.HighestClearedLevelIndex, Wallet.GetItemCount("swap") - swaps), Is.EqualTo((3, 12)));
        VersionMigration.Current.CheckSyncVersion();
        Assert.That(VersionMigration.Current.IsRenewalUpdate, "still true at the next start, until the player has received the present");
    }

    [TestCase("", false, true)] // the earliest versions didn't store their number
    [TestCase("21.1100.00", true, true)]
    [TestCase("23.1231.00", true, false)]
    [TestCase("24.0101.00", false, false)]
    public void An_update_keeps_progress_and_announces_news_once(string stored, bool hasNews, bool sendsAll)
    {
        Preferences.Current.SetString(VersionKey, stored);
        if (stored.Length == 0) Preferences.Current.DeleteKey(VersionKey);
        PlayerInfo.Clear(40);
        Start();
        Assert.That((PlayerInfo.HighestClearedLevelIndex, VersionMigration.Current.IsRenewalUpdate, VersionMigration.Current.NeedShowUpdatePopup),
            Is.EqualTo((40, false, hasNews)));
        Assert.That(VersionMigration.Current.IsNeedAllClientDataUpload, Is.EqualTo(sendsAll));
        Assert.That(Preferences.Current.GetString(VersionKey), Is.EqualTo(Tarnwick.Platform.Version));
    }

    [Test]
    public void Support_can_set_a_players_level()
    {
        StarCount.Set(2, 1);
        Start();
        Wallet.Gain("level_control", 31, "support");
        Assert.That((PlayerInfo.HighestClearedLevelIndex, StarCount.Get(2), StarCount.Get(30), StarCount.Get(31)), Is.EqualTo((30, 3, 3, 0)));
    }

    [TestCase("piggybank", 250)]
    [TestCase("piggybank_control", 420)]
    public void Paying_out_the_piggy_bank_empties_it(string item, int coins)
    {
        PiggyBankManager.AddCoin(250);
        Start();
        Wallet.Gain(item, 1, "iap");
        Assert.That((Wallet.GetItemCount("coin"), PiggyBankManager.GetCoins()), Is.EqualTo((coins, 0)));
    }

    [TestCase("premiumpass")]
    [TestCase("premiumpassbundle")]
    public void Buying_the_premium_pass_activates_it(string article)
    {
        Start();
        Wallet.Gain(TallymanConfig.GetShopItemByID(article)!, "iap");
        Assert.That(PremiumPassManager.IsPremium);
    }

    [Test]
    public void Pending_purchases_are_delivered_at_the_start()
    {
        Preferences.Current.SetString("LOCAL_STORE_PENDING", """[{"TransactionId":"first","ShopItemId":"coin70"}]""");
        Start();
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(70));
    }

    [TestCase(false, 1f)]
    [TestCase(true, 0f)]
    public void Play_time_is_stored_unless_the_player_has_deleted_the_data(bool isDeleted, float kept)
    {
        Start();
        _game.Step(Clock.Rate);
        var stored = Preferences.Current;
        if (isDeleted) PlayerInfo.Delete();
        _game.World.App.Quit();
        Assert.That(stored.GetFloat("LIFETIME_PLAY_TIME_KEY"), Is.EqualTo(kept).Within(0.1));
    }

    [Test]
    public void The_midnight_timer_restarts_every_day()
    {
        Start();
        Assert.That(LocalTimerManager.GetTimer("TOMORROW_TIMER_KEY")!.DestTimeUtc, Is.EqualTo(DateTimeWrapper.Tomorrow.ToUniversalTime()));
        _game.World.GetSingleton<DeviceClock>().TimeDiff = 24 * 60 * 60;
        _game.Step(Clock.Rate);
        Assert.That(LocalTimerManager.GetTimer("TOMORROW_TIMER_KEY")!.DestTimeUtc, Is.EqualTo(DateTimeWrapper.Tomorrow.ToUniversalTime()));
    }

    private void Start()
    {
        Director.Instance.Initialize().Forget();
        Assert.That(_game.Until(() => Director.Instance.IsDirectorInitialized, frameLimit: 60));
    }
}
