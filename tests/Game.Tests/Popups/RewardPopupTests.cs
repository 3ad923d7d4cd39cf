using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Popups;

public sealed class RewardPopupTests
{
    [Test]
    public void Rewards_are_booked_once_before_they_are_shown()
    {
        using var game = new GameScreen();
        var shown = RewardPopup.Give([RewardInfo.Coin(30), RewardInfo.Bomb(2)], "test");
        Assert.That(Owned(), Is.EqualTo((30, 2)));

        game.Step(60);
        game.Click(Vector2.Zero); // this click completes the animation of the chest
        game.Step(30);
        Assert.That(GameScreen.Popup, Is.EqualTo(nameof(RewardPopup)));
        game.Click(Vector2.Zero);
        game.Click(Vector2.Zero); // this click is ignored, because the rewards are flying
        Assert.That(game.Until(() => shown.IsCompleted, 300), Is.True);
        Assert.That((Owned(), GameScreen.Popup, ScreenMultiLock.IsLock), Is.EqualTo(((30, 2), (string?)null, false)));

        static (int, int) Owned() => (Wallet.GetItemCount("coin"), Wallet.GetItemCount("bomb"));
    }

    [Test]
    public void Rewards_land_after_their_popup_was_removed()
    {
        using var game = new GameScreen();
        RewardPopup.Give([RewardInfo.Coin(30), RewardInfo.Bomb(2)], "test").Forget();
        game.Step(10);
        game.PressEscape();
        game.PressEscape();
        PopupManager.Clear();
        Assert.That(game.Until(() => !ScreenMultiLock.IsLock, 300), Is.True);
        game.Step(30);
        Assert.That((RewardsOnTheWay.Current.CountOf("coin"), CurrencyOverlay.Instance.Thing.FindAllBelow<CurrencyBar>()),
            Is.EqualTo((0, Array.Empty<CurrencyBar>())));
    }
}
