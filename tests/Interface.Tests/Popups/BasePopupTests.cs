using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Popups;

public sealed class BasePopupTests
{
    private GameStage _game;

    [SetUp]
    public void Open()
    {
        _game = new();
        foreach (var allowsClickOutside in new[] { true, false })
            _game.World.Templates.Add($"{allowsClickOutside}", () => new SomePopup(allowsClickOutside).Thing);
    }

    [TearDown]
    public void Close() => _game.Dispose();

    [Test]
    public void Click_outside_closes_only_popups_that_allow_it([Values] bool allowsClickOutside)
    {
        Show(allowsClickOutside);
        ClickOutside();
        Assert.That(PopupManager.GetPopupStackCount(), Is.EqualTo(1), "the second click of a double click is ignored");
        _game.ClickOutsidePopup();
        Assert.That(PopupManager.GetPopupStackCount(), Is.EqualTo(allowsClickOutside ? 0 : 1));
    }

    [Test]
    public void Popup_cannot_be_closed_while_it_is_opening_or_below_another()
    {
        PopupManager.Show("True");
        _game.Step(3);
        ClickOutside();
        _game.PressEscape();
        Assert.That(_game.Until(() => !PopupManager.IsChanging) && PopupManager.GetPopupStackCount() == 1);
        Show(false);
        ClickOutside();
        Assert.That(PopupManager.GetPopupStackCount(), Is.EqualTo(2));
        _game.PressEscape();
        _game.Until(() => !PopupManager.IsChanging);
        Assert.That(PopupManager.CurrentPopup?.GetName(), Is.EqualTo("True"), "only the top popup gets the back key");
    }

    [Test]
    public void Seen_popup_is_remembered_for_the_day_and_forever()
    {
        Assert.That((BasePopupHandler.DidShowToday("True"), BasePopupHandler.HaveEverSeen("True")), Is.EqualTo((false, false)));
        Show(true);
        Assert.That((BasePopupHandler.DidShowToday("True"), BasePopupHandler.HaveEverSeen("True")), Is.EqualTo((true, true)));
        PreferencesHelper.SetDateTime(BasePopupHandler.GetShowCheckKey("True"), DateTimeWrapper.Today.AddDays(-1));
        Assert.That((BasePopupHandler.DidShowToday("True"), BasePopupHandler.HaveEverSeen("True")), Is.EqualTo((false, true)));
    }

    [Test]
    public void Game_continues_after_an_error_in_AfterClose()
    {
        PopupEvents.Current.AfterClose = _ => throw new InvalidOperationException("ad");
        var closed = new PopupKind<object>("True", () => new SomePopup(allowsClickOutside: true)).Show();
        _game.Until(() => !PopupManager.IsChanging && !ScreenMultiLock.IsLock);
        _game.PressEscape();
        Assert.That(_game.Until(() => closed.IsCompleted));
        Assert.That((closed.IsCompletedSuccessfully, _game.TakeErrors().Length), Is.EqualTo((true, 1)));
    }

    private void Show(bool allowsClickOutside)
    {
        PopupManager.Show($"{allowsClickOutside}");
        Assert.That(_game.Until(() => !PopupManager.IsChanging && !ScreenMultiLock.IsLock));
    }

    private void ClickOutside() => _game.Click(new Vector2(3, 6));

    private sealed class SomePopup(bool allowsClickOutside) : BasePopupHandler
    {
        protected override bool HandleClickOutside => allowsClickOutside;
    }
}
