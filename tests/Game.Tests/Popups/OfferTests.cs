using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Popups;

/// <summary>Offers that open by themselves must never block the player.</summary>
public sealed class OfferTests
{
    [Test]
    public void Hard_level_offers_its_bundle_only_once()
    {
        using var map = new OpenMap(won: 29);
        foreach (var hasOffer in (bool[])[true, false])
        {
            map.Click(30);
            Assert.That(map.Until(() => PopupManager.CurrentPopup is ReadyPopup && !PopupManager.IsChanging));
            Assert.That(map.Until(() => PopupManager.CurrentPopup is BundlePopup, frameLimit: 120), Is.EqualTo(hasOffer));
            if (hasOffer) Close(map);
            Close(map);
            Assert.That(map.Until(() => PopupManager.CurrentPopup is null && !PopupManager.IsChanging));
            map.Step();
        }
    }

    [Test]
    public void Bundle_bought_while_leaving_a_level_is_not_offered_again()
    {
        using var game = new GameScreen();
        PlayerInfo.Clear(20);
        Tallyman.Initialize(new LocalStore(new PurchaseSheet()));
        PlayExitPopup.Kind.Show(21).Forget();
        Press(game, "Look", TallymanConfig.GetShopItemByID(BundleOffers.Beginner)!.GetPriceString(), "Buy");
        Assert.That(game.Until(() => PopupManager.CurrentPopup is PlayExitPopup && !PopupManager.IsChanging));
        game.Step();
        Assert.That(() => game.Press("Look"), Throws.ArgumentException);
    }

    [Test]
    public void Boosters_of_a_bundle_can_be_used_where_it_was_offered()
    {
        using var game = new GameScreen();
        Tallyman.Initialize(new LocalStore(new PurchaseSheet()));
        ReadyPopup.Kind.Show(30).Forget();
        Assert.That(game.Until(() => PopupManager.CurrentPopup is BundlePopup));
        Press(game, TallymanConfig.GetShopItemByID(HardLevelBundle.BundleId)!.GetPriceString(), "Buy");
        Assert.That(game.Until(() => PopupManager.CurrentPopup is ReadyPopup && !PopupManager.IsChanging));
        var bomb = PopupManager.CurrentPopup!.Thing.FindBelow<ReadyBoosters>()!.GetButton(BoosterType.BOMB)!;
        Assert.That(bomb.Child("Badge/Count")!.Find<Label>()!.Text, Is.EqualTo("1"));
    }

    [TestCase(false)]
    [TestCase(true, Description = "the player is about to pay, and then cancels")]
    public void Expired_offer_closes_after_a_running_purchase(bool isPaying)
    {
        using var game = new GameScreen();
        Tallyman.Initialize(new LocalStore(new PurchaseSheet()));
        EventDays.GoTo(DayOfWeek.Sunday);
        BundlePopup.Kind.Show(BundleOffers.Weekend).Forget();
        game.Step(2 * Clock.Rate);
        Assert.That(GameScreen.Popup, Is.EqualTo(nameof(BundlePopup)));
        if (isPaying) Press(game, TallymanConfig.GetShopItemByID(BundleOffers.Weekend)!.GetPriceString());
        EventDays.PassMidnight();
        game.Step(Clock.Rate);
        if (isPaying) Press(game, "Cancel");
        Assert.That(game.Until(() => GameScreen.Popup is null, 60));
    }

    private static void Press(GameScreen game, params IReadOnlyList<string> buttons)
    {
        foreach (var button in buttons)
        {
            Assert.That(game.Until(() => !PopupManager.IsChanging && !ScreenMultiLock.IsLock));
            game.Step(10);
            game.Press(button);
        }
    }

    private static void Close(GameScreen game)
    {
        Assert.That(game.Until(() => !PopupManager.IsChanging && !ScreenMultiLock.IsLock));
        game.PressEscape();
    }
}
