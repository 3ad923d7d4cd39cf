using System.Text;
using Coppermere.Content;
using Coppermere.Storage;
using Tarnwick;
using Tarnwick.Promotion;
using VelModule.Core;
using VelModule.Network;
using VovUzorudid.AnalyticsBase;
using VovUzorudid.Core;
using static VovUzorudid.AnalyticsBase.Constants;

namespace Custom.Tests.Ads;

public sealed class AdManagerTests : IMediationHelper
{
    private const float Break = 120; // seconds after the start without ads between levels

    private readonly List<AdType> _shown = [];
    private Func<CancellationToken, Task<bool>> _show;
    private string _loading;
    private bool _isMuted;
    private GameScreen _game;

    private static AdManager Ads => AdManager.Instance;

    [SetUp]
    public void Open()
    {
        _game = new();
        SetFile("InterstitialZone", """[{ "Name": "ClearPopup", "FromLevel": 10, "Interval": 300 }]""");
        (_show, _loading) = (_ => Task.FromResult(true), "");
        _shown.Clear();
        Ads.SetMediationHelper(this);
        Ads.Initialize();
    }

    [TearDown]
    public void Close() => _game.Dispose();

    public async Task<IAd?> Load(Order order, bool isPersonal)
    {
        if (_loading == "fails") throw new InvalidOperationException(_loading);
        if (_loading == "slow") await _game.World.Waits.RealSeconds(5);
        return _loading == "no ads" ? null : new TestAd(this, order.AdType);
    }

    public void SetAdsMuted(bool muted) => _isMuted = muted;

    /// <summary>Whatever happens to an ad, the screen is unlocked and the player can continue.</summary>
    [TestCase("watched", AdResult.COMPLETE_SHOW)]
    [TestCase("closed early", AdResult.USER_CANCELED)]
    [TestCase("closed late", AdResult.COMPLETE_SHOW)]
    [TestCase("fails", AdResult.SHOW_FAILED)]
    [TestCase("fails later", AdResult.SHOW_FAILED)]
    [TestCase("cancels itself", AdResult.SHOW_FAILED)]
    [TestCase("never ends", AdResult.COMPLETE_SHOW)] // the time limit closes the ad
    public void Every_ad_returns_a_result_and_unlocks_the_screen(string behavior, AdResult result)
    {
        var isClosed = false;
        _show = behavior switch
        {
            "closed early" => _ => After(5, false),
            "closed late" => _ => After(31, false),
            "fails" => _ => throw new InvalidOperationException(behavior),
            "fails later" => _ => After(2, false, new InvalidOperationException(behavior)),
            "cancels itself" => _ => Task.FromCanceled<bool>(new(canceled: true)),
            "never ends" => stop =>
            {
                stop.Register(() => isClosed = true);
                return new TaskCompletionSource<bool>().Task;
            }
            ,
            _ => _ => After(10, true),
        };
        var answer = Ads.ShowVideo("test");
        Assert.That(ScreenMultiLock.IsLock, Is.EqualTo(!answer.IsCompleted));
        Assert.That(_game.Until(() => answer.IsCompleted, 61 * 60));
        Assert.That((answer.Result, ScreenMultiLock.IsLock, isClosed), Is.EqualTo((result, false, behavior == "never ends")));
        Assert.That(_game.TakeErrors(), Has.Length.EqualTo(behavior.StartsWith("fails", StringComparison.Ordinal) ? 1 : 0));
        Assert.That(Ads.IsPossibleToShowVideo);
    }

    /// <summary>Videos are offered only while one is loaded.</summary>
    [TestCase("fails")]
    [TestCase("slow")]
    [TestCase("no ads")]
    public void Loading_is_retried_until_an_ad_is_available(string loading)
    {
        _loading = loading;
        Ads.ShowVideo("test").Forget();
        Assert.That(Ads.IsPossibleToShowVideo, Is.False);
        _loading = "";
        Pass(31);
        Assert.That(Ads.IsPossibleToShowVideo);
        _game.TakeErrors();
    }

    [TestCase(2, AdResult.COMPLETE_SHOW)]
    [TestCase(4, AdResult.LOAD_TIMEOUT)]
    public void Weak_devices_load_ads_on_demand(float seconds, AdResult result)
    {
        var unit = new AdUnit(new("", AdType.VIDEO, "test"), new SlowNetwork(seconds, _game.World), isOnDemand: true);
        var ad = unit.Take();
        Assert.That(_game.Until(() => ad.IsCompleted, 5 * 60));
        Assert.That(ad.Result is null, Is.EqualTo(result == AdResult.LOAD_TIMEOUT));
        ad = unit.Take();
        Assert.That(_game.Until(() => ad.IsCompleted, 5 * 60));
        Assert.That(ad.Result, Is.Not.Null, "the late ad has been loaded by now");
    }

    [TestCase(0, 0.02f)]
    [TestCase(5, 0.005f)]
    public void Revenue_is_limited_to_the_cap(int cap, float counted)
    {
        Platform.IsTOSAgreed = true;
        if (cap > 0)
        {
            SetFile("vovuzorudid.configuration",
                """{ "requestKey": "0123456789abcdef", "revenueUrl": "https://revenue.invalid", "hosts": { "revenue.invalid": "revenue" } }""");
            LocalServers.Add("revenue", (_, _) => LocalServers.Text($"{cap}"));
        }
        Ads.ShowVideo("test").Forget();
        _game.Step(2);
        Assert.That((Platform.IAARewardRevenue, Platform.IAARewardImp), Is.EqualTo((counted, 1)));
    }

    [Test]
    public void Music_pauses_during_an_ad()
    {
        var sounds = _game.World.Sounds;
        sounds.AddNames(["bgm_play"]);
        sounds.PlayBGM("bgm_play");
        _show = _ => After(5, true);
        var answer = Ads.ShowVideo("test");
        Assert.That(sounds.MusicName, Is.Null);
        _game.Until(() => answer.IsCompleted);
        Assert.That(sounds.MusicName, Is.EqualTo("bgm_play"));
    }

    [TestCase(0, true)]
    [TestCase(1, false)]
    public void Ads_are_muted_with_the_sounds_of_the_game(float volume, bool isMuted)
    {
        _game.World.Sounds.SetVolumeSFX(volume);
        Ads.ShowVideo("test").Forget();
        Assert.That(_isMuted, Is.EqualTo(isMuted));
    }

    [TestCase(Break + 1, "ClearPopup", 10, true)]
    [TestCase(Break - 1, "ClearPopup", 10, false)] // too soon after the start
    [TestCase(Break + 1, "ClearPopup", 9, false)] // too few levels won
    [TestCase(Break + 1, "FailPopup", 10, false)] // no ads after a loss
    public void Interstitials_appear_only_in_their_zones_and_after_a_break(float seconds, string zone, int won, bool isShown)
    {
        PlayerInfo.Clear(won);
        Pass(seconds);
        Ads.ShowInterstitial(zone, isEnter: false).Forget();
        Assert.That(_shown, Is.EqualTo(isShown ? [AdType.INTERSTITIAL] : Array.Empty<AdType>()));
    }

    [TestCase(1, 21, true)]
    [TestCase(2, 21, false)]
    public void Second_run_has_a_shorter_break_without_ads(int run, float seconds, bool isShown)
    {
        PlayerInfo.Clear(10);
        Preferences.Current.SetInt("SECOND_SESSION", 1); // stored by the first run of the game
        var ads = new AdManager();
        for (; run > 0; run--) (ads = new()).Initialize();
        ads.SetMediationHelper(this);
        Pass(seconds);
        Assert.That(ads.IsPossibleToShowInterstitial("ClearPopup", isEnter: false), Is.EqualTo(isShown));
    }

    [TestCase(AdType.INTERSTITIAL)]
    [TestCase(AdType.VIDEO)]
    public void Interstitials_wait_after_an_ad_of_any_kind(AdType last)
    {
        PlayerInfo.Clear(10);
        Pass(Break + 1);
        if (last == AdType.VIDEO) Ads.ShowVideo("test").Forget();
        else Ads.ShowInterstitial("ClearPopup", isEnter: false).Forget();
        Pass(299);
        Assert.That(Ads.IsPossibleToShowInterstitial("ClearPopup", isEnter: false), Is.False);
        Pass(2);
        Assert.That(Ads.IsPossibleToShowInterstitial("ClearPopup", isEnter: false));
    }

    [TestCase(true, 1)]
    [TestCase(false, 0)]
    public void Failed_ad_is_not_counted(bool isShown, int count)
    {
        Platform.IsTOSAgreed = true;
        PlayerInfo.Clear(10);
        Pass(Break + 1);
        if (!isShown) _show = _ => throw new InvalidOperationException("broken");
        Ads.ShowInterstitial("ClearPopup", isEnter: false).Forget();
        _game.TakeErrors();
        Assert.That(ActionEventManager.GetActionEvent(AEO_Events.INTERSTITIAL)!.Value, Is.EqualTo(count));
    }

    [Test]
    public void Unsupported_order_does_not_affect_the_others()
    {
        SetFile("adconfig.none", """
            { "mediation": "films", "order": [
                { "adNetwork": "films", "adType": "BANNER", "primaryKey": "below" }, { "adNetwork": "films", "adType": "VIDEO", "primaryKey": "for a gift" }
            ] }
            """);
        Ads.SetMediationHelper(this);
        Assert.That(Ads.IsPossibleToShowVideo);
    }

    [TestCase("""{ "mediation": "films" }""")]
    [TestCase("""{ "mediation": "films", "order": [{ "adNetwork": "films", "adType": "VIDEO" }] }""")]
    public void Incomplete_list_of_orders_is_ignored_and_logged(string list)
    {
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { ["adconfig.none"] = Encoding.UTF8.GetBytes(list) });
        Ads.SetMediationHelper(this);
        Assert.That((Ads.IsPossibleToShowVideo, _game.TakeErrors().Length), Is.EqualTo((false, 1)));
    }

    [Test]
    public void Next_interstitial_can_be_skipped()
    {
        PlayerInfo.Clear(10);
        Pass(Break + 1);
        Ads.SkipInterstitialOnce();
        Assert.That(Ads.IsPossibleToShowInterstitial("ClearPopup", isEnter: false), Is.False);
        Assert.That(Ads.IsPossibleToShowInterstitial("ClearPopup", isEnter: false));
    }

    [TestCase(StoreType.GoogleStore, "IN", true)]
    [TestCase(StoreType.GoogleStore, "OUT", false)]
    [TestCase(StoreType.None, "IN", false)] // the desktop edition shows no ads when the player returns
    public void Resuming_shows_an_ad_only_in_mobile_stores_with_a_zone_for_it(StoreType store, string when, bool isShown)
    {
        SetFile("InterstitialZone", $$"""[{ "Name": "resume", "When": "{{when}}", "Interval": 300 }]""");
        SetFile("vovuzorudid.configuration", $$"""{ "storeType": {{(int)store}} }""");
        PlatformContext.Instance.Initialize();
        Pass(Break + 1);
        for (var visit = 0; visit < 5; visit++)
        {
            _game.World.App.Pause();
            _game.World.App.Resume();
            _game.Step(2);
        }
        Assert.That(_shown, Is.EqualTo(isShown ? [AdType.INTERSTITIAL] : Array.Empty<AdType>()));
    }

    [Test]
    public void Paying_players_see_ads_only_on_request()
    {
        PlayerInfo.Clear(10);
        Pass(Break + 1);
        Assert.That(Ads.IsPossibleToShowInterstitial("ClearPopup", isEnter: false));
        PreferencesHelper.SetBool("coppermere.isRich", true);
        Assert.That((Ads.IsPossibleToShowInterstitial("ClearPopup", isEnter: false), Ads.IsPossibleToShowVideo), Is.EqualTo((false, true)));
    }

    private sealed class TestAd(AdManagerTests test, AdType type) : IAd
    {
        public string Network => "test";

        public float Revenue => 0.02f;

        public Task<bool> Show(CancellationToken stop)
        {
            test._shown.Add(type);
            return test._show(stop);
        }
    }

    private sealed class SlowNetwork(float seconds, World world) : IMediationHelper
    {
        public async Task<IAd?> Load(Order order, bool isPersonal)
        {
            await world.Waits.RealSeconds(seconds);
            return new TestAd(null!, order.AdType);
        }

        public void SetAdsMuted(bool muted) { }
    }

    private static void SetFile(string name, string text) =>
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { [name] = Encoding.UTF8.GetBytes(text) }).WithFallback(Resources.Current);

    private async Task<bool> After(float seconds, bool answer, Exception? error = null)
    {
        await _game.World.Waits.RealSeconds(seconds);
        return error is null ? answer : throw error;
    }

    private void Pass(float seconds)
    {
        for (; seconds > 0; seconds -= 1) _game.World.Step(Math.Min(1, seconds));
    }
}
