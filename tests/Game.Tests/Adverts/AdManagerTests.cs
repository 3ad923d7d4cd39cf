using Coppermere.Storage;
using Tarnwick.Promotion;
using VelModule.Core;

namespace Custom.Tests.Adverts;

public sealed class AdManagerTests : IAdUnit
{
    private const float Calm = 120; // after the start

    private readonly List<AdType> _shown = [];
    private Func<CancellationToken, Task<bool>> _show;
    private GameScreen _game;

    public bool IsLoaded { get; private set; }

    private static AdManager Ads => AdManager.Instance;

    [SetUp]
    public void Open()
    {
        _game = new();
        (_show, IsLoaded) = (_ => Task.FromResult(true), true);
        _shown.Clear();
        Ads.Unit = this;
        Ads.Initialize();
    }

    [TearDown]
    public void Close() => _game.Dispose();

    public Task<bool> Show(AdType type, CancellationToken stop)
    {
        _shown.Add(type);
        return _show(stop);
    }

    /// <summary>Adverts are made by others. Whatever they do, the player gets an answer and his hands back.</summary>
    [TestCase("seen", AdResult.COMPLETE_SHOW)]
    [TestCase("left", AdResult.USER_CANCELED)]
    [TestCase("left late", AdResult.COMPLETE_SHOW)]
    [TestCase("fails", AdResult.SHOW_FAILED)]
    [TestCase("fails later", AdResult.SHOW_FAILED)]
    [TestCase("ends itself", AdResult.SHOW_FAILED)]
    [TestCase("never ends", AdResult.COMPLETE_SHOW)] // the player has waited long enough
    [TestCase("not loaded", AdResult.NOT_POSSIBLE_TO_SHOW)]
    public void Every_advert_answers_and_leaves_nothing_behind(string what, AdResult result)
    {
        var isTaken = false;
        IsLoaded = what != "not loaded";
        _show = what switch
        {
            "left" => _ => After(5, false),
            "left late" => _ => After(31, false),
            "fails" => _ => throw new InvalidOperationException(what),
            "fails later" => _ => After(2, false, new InvalidOperationException(what)),
            "ends itself" => _ => Task.FromCanceled<bool>(new(canceled: true)),
            "never ends" => stop =>
            {
                stop.Register(() => isTaken = true);
                return new TaskCompletionSource<bool>().Task;
            }
            ,
            _ => _ => After(10, true),
        };
        var answer = Ads.ShowVideo("test");
        Assert.That(ScreenMultiLock.IsLock, Is.EqualTo(!answer.IsCompleted));
        Assert.That(_game.Until(() => answer.IsCompleted, 61 * 60));
        Assert.That((answer.Result, ScreenMultiLock.IsLock, isTaken), Is.EqualTo((result, false, what == "never ends")));
        Assert.That(_game.TakeErrors(), Has.Length.EqualTo(what.StartsWith("fails", StringComparison.Ordinal) ? 1 : 0));
        IsLoaded = true;
        Assert.That(Ads.IsPossibleToShowVideo);
    }

    [TestCase(Calm + 1, "ClearPopup", 10, true)]
    [TestCase(Calm - 1, "ClearPopup", 10, false)] // the player has just come
    [TestCase(Calm + 1, "ClearPopup", 9, false)] // or is new
    [TestCase(Calm + 1, "FailPopup", 10, false)] // it would be salt in the wound
    public void Adverts_come_by_themselves_only_where_they_may(float seconds, string zone, int won, bool comes)
    {
        PlayerInfo.Clear(won);
        Pass(seconds);
        Ads.ShowInterstitial(zone).Forget();
        Assert.That(_shown, Is.EqualTo(comes ? [AdType.INTERSTITIAL] : Array.Empty<AdType>()));
    }

    [TestCase(1, 21, true)]
    [TestCase(2, 21, false)]
    public void Who_comes_back_after_a_calm_first_run_is_left_alone_for_less(int run, float seconds, bool comes)
    {
        PlayerInfo.Clear(10);
        Preferences.Current.SetInt("SECOND_SESSION", 1); // as the first run leaves it
        var ads = new AdManager { Unit = this };
        for (; run > 0; run--) (ads = new AdManager { Unit = this }).Initialize();
        Pass(seconds);
        Assert.That(ads.IsPossibleToShowInterstitial("ClearPopup"), Is.EqualTo(comes));
    }

    [TestCase(AdType.INTERSTITIAL)]
    [TestCase(AdType.VIDEO)]
    public void After_an_advert_of_any_kind_there_is_a_long_rest(AdType last)
    {
        PlayerInfo.Clear(10);
        Pass(Calm + 1);
        if (last == AdType.VIDEO) Ads.ShowVideo("test").Forget();
        else Ads.ShowInterstitial("ClearPopup").Forget();
        Pass(299);
        Assert.That(Ads.IsPossibleToShowInterstitial("ClearPopup"), Is.False);
        Pass(2);
        Assert.That(Ads.IsPossibleToShowInterstitial("ClearPopup"));
    }

    [Test]
    public void Who_has_ever_paid_sees_adverts_only_when_he_asks_for_them()
    {
        PlayerInfo.Clear(10);
        Pass(Calm + 1);
        Assert.That(Ads.IsPossibleToShowInterstitial("ClearPopup"));
        PreferencesHelper.SetBool("coppermere.isRich", true);
        Assert.That((Ads.IsPossibleToShowInterstitial("ClearPopup"), Ads.IsPossibleToShowVideo), Is.EqualTo((false, true)));
    }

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
