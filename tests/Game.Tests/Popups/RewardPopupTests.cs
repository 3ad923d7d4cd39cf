using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Popups;

public sealed class RewardPopupTests
{
    [Test]
    public void What_the_popup_shows_is_given_once_and_before()
    {
        using var game = new GameScreen();
        var shown = RewardPopup.Give([RewardInfo.Coin(30), RewardInfo.Bomb(2)], "test");
        Assert.That(Owned(), Is.EqualTo((30, 2)));

        game.Step(60);
        game.Click(Vector2.Zero); // hurries the chest
        game.Step(30);
        Assert.That(GameScreen.Popup, Is.EqualTo(nameof(RewardPopup)));
        game.Click(Vector2.Zero);
        game.Click(Vector2.Zero); // the rewards fly: there is nothing more to press
        Assert.That(game.Until(() => shown.IsCompleted, 300), Is.True);
        Assert.That((Owned(), GameScreen.Popup, ScreenMultiLock.IsLock), Is.EqualTo(((30, 2), (string?)null, false)));

        static (int, int) Owned() => (Wallet.GetItemCount("coin"), Wallet.GetItemCount("bomb"));
    }

    [Test]
    public void Rewards_land_also_when_their_popup_is_swept_away()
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
