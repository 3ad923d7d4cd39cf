using Tarnwick.Promotion;
using VelModule.Lynxwood;

namespace Custom.Tests.Popups;

/// <summary>Players who lose repeatedly are offered a booster, at most one at a time.</summary>
public sealed class HelpAfterLossTests
{
    private const int Level = 24;

    private PlayedGame _game;

    [SetUp]
    public void Open() => _game = new();

    [TearDown]
    public void Close() => _game.Dispose();

    [TestCase("Use it", 1)]
    [TestCase("No, thanks", 0)]
    public void The_third_loss_recommends_a_booster_that_the_player_owns(string answer, int selected)
    {
        Wallet.Gain("liner", 1, "test");
        Assert.That((Lose(), Lose(), Lose()), Is.EqualTo((nameof(FailPopup), nameof(FailPopup), BoosterAdvice.Kind.Name)));
        Assert.That(Selected(answer), Has.Count.EqualTo(selected));
        Assert.That(Lose(), Is.EqualTo(nameof(FailPopup)));
    }

    [Test]
    public void Players_without_boosters_can_watch_an_ad_for_one()
    {
        RewardVideoAds.Source = new WatchedVideos();
        FailCount.Set(Level, 2);
        Assert.That(Lose(), Is.EqualTo(Notices.FreeBoosterAdvice.Name));
        Assert.That(Selected("Watch"), Has.Count.EqualTo(1));
        Assert.That(Lose(), Is.EqualTo(nameof(FailPopup)));
    }

    [Test]
    public void An_ad_that_was_closed_early_is_offered_again()
    {
        AdManager.Instance.SetMediationHelper(new LocalVideoAds());
        RewardVideoAds.Source = AdManager.Instance;
        FailCount.Set(Level, 2);
        Lose();
        Do(() => _game.Press("Watch"));
        _game.Step(60);
        _game.PressEscape();
        Assert.That(_game.Until(() => PlayedGame.Popup == Notices.FreeBoosterAdvice.Name, 60));
        Assert.That(Selected("No, thanks"), Is.Empty);
    }

    [Test]
    public void An_ad_is_not_offered_again_if_no_other_is_ready()
    {
        RewardVideoAds.Source = new LastVideo();
        FailCount.Set(Level, 2);
        Lose();
        Assert.That(Selected("Watch"), Is.Empty);
    }

    private string? Lose()
    {
        while (PlayedGame.Popup is not null) Do(_game.PressEscape);
        Do(() => FailPopup.Kind.Show(new(new(Level), LevelSession.Open(Level)!, [], GameEndReason.MOVE)).Forget());
        _game.Until(() => PlayedGame.Popup != nameof(FailPopup), 60);
        _game.Until(() => !PopupManager.IsChanging);
        return PlayedGame.Popup;
    }

    private IReadOnlyList<BoosterInfo> Selected(string answer)
    {
        Do(() => _game.Press(answer));
        _game.Until(() => PopupManager.CurrentPopup is FailPopup);
        return PopupManager.CurrentPopup!.Thing.FindBelow<ReadyBoosters>()!.Selected;
    }

    private void Do(Action action)
    {
        _game.Until(() => !PopupManager.IsChanging);
        action();
        _game.Until(() => !PopupManager.IsChanging);
    }

    /// <summary>A video that the player closes early, and after which none is ready.</summary>
    private sealed class LastVideo : IVideoAds
    {
        public bool IsReady { get; private set; } = true;

        public Task<bool> Show(string zone)
        {
            IsReady = false;
            return Task.FromResult(false);
        }
    }
}
