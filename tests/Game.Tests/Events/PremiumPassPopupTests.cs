using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Events;

public sealed class PremiumPassPopupTests
{
    private GameScreen _game;

    [SetUp]
    public void Open()
    {
        _game = new();
        Director.Instance.Initialize().Forget();
        EventDays.Open(nameof(PremiumPassManager));
    }

    [TearDown]
    public void Close() => _game.Dispose();

    [Test]
    public void Claiming_the_last_prize_starts_a_new_pass()
    {
        PremiumPassManager.Restore(0, level: 20, [.. Enumerable.Range(0, 19)], [], isPremium: false);
        ShowPass();
        Assert.That((Labels("Max").Count, GameEvents.Pass.Progress!()), Is.EqualTo((1, (12, 12))));
        _game.Click(Labels("+70")[^1].Thing);
        Assert.That((Wallet.GetItemCount("coin"), PremiumPassManager.CurrentPassLevel), Is.EqualTo((70, 0)));
        Assert.That(_game.Until(() => GameScreen.Popup == Notices.NewPass.Name && !PopupManager.IsChanging));
        _game.PressEscape();
        Assert.That(_game.Until(() => GameScreen.Popup == nameof(PremiumPassPopup) && Labels("0/12").Count == 1));
        Assert.That(PopupManager.CurrentPopup!.Thing.FindBelow<Scroll>()!.Offset, Is.Zero, "the list is back at its start");
    }

    [Test]
    public void Bought_pass_includes_the_prizes_of_earlier_levels()
    {
        PremiumPassManager.Restore(0, level: 1, [0], [], isPremium: false);
        ShowPass();
        foreach (var button in (string[])["Unlock Pass", TallymanConfig.GetShopItemByID(PremiumPassManager.ShopItemId)!.GetPriceString(), "Buy", "Great!"])
        {
            _game.Press(button);
            Assert.That(_game.Until(() => !PopupManager.IsChanging && !ScreenMultiLock.IsLock));
            _game.Step(10);
        }
        _game.Click(Labels("+70")[0].Thing);
        Assert.That(Wallet.GetItemCount("coin"), Is.EqualTo(70));
    }

    [TestCase(true)]
    [TestCase(false, Description = "Enter claims the next prize and doesn't open the offer")]
    public void Next_prize_can_be_claimed_while_one_is_flying(bool hasMouse)
    {
        PremiumPassManager.Restore(0, level: 6, [0, 1, 2], [], isPremium: false);
        ShowPass();
        foreach (var tray in PopupManager.CurrentPopup!.Thing.FindAllBelow<PremiumPassButton>().Where(tray => tray.CanClaim).ToArray())
        {
            if (hasMouse) _game.Click(tray.Thing);
            else _game.Press(Key.Enter);
        }
        Assert.That(PremiumPassManager.Free.Claimed, Is.EqualTo(new[] { 0, 1, 2, 3, 4, 5 }));
        Assert.That(_game.Until(() => GameScreen.Popup == nameof(PremiumPassPopup) && !PopupManager.IsChanging));
    }

    [Test]
    public void Prize_is_not_given_if_its_game_was_replaced_while_the_pass_was_open()
    {
        PremiumPassManager.Restore(0, level: 6, [], [], isPremium: false);
        ShowPass();
        var tray = PopupManager.CurrentPopup!.Thing.FindAllBelow<PremiumPassButton>().First(tray => tray.CanClaim);
        PremiumPassManager.Instance.LoadData(new()); // the loaded game has no stars yet
        _game.Click(tray.Thing);
        _game.Step(90);
        Assert.That((GameScreen.Popup, Labels("0/12").Count), Is.EqualTo((nameof(PremiumPassPopup), 1)), "no praise for a completed pass");
    }

    private void ShowPass()
    {
        PremiumPassPopup.Kind.Show().Forget();
        Assert.That(_game.Until(() => GameScreen.Popup == nameof(PremiumPassPopup) && !PopupManager.IsChanging));
        _game.Step();
    }

    private static List<Label> Labels(string text) => PopupManager.CurrentPopup!.Thing.FindAllBelow<Label>().FindAll(label => label.Text == text);
}
