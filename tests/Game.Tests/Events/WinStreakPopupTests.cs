using VelModule.Lynxwood;

namespace Custom.Tests.Events;

public sealed class WinStreakPopupTests
{
    [Test]
    public void Popup_can_be_closed_during_its_animation()
    {
        using var game = new GameScreen();
        EventDays.Open(nameof(WinStreakManager));
        EventDays.GoTo(DayOfWeek.Saturday);
        WinStreakManager.IncreaseWinStreak();
        WinStreakPopup.Kind.Show().Forget();
        Assert.That(game.Until(() => GameScreen.Popup == nameof(WinStreakPopup) && !PopupManager.IsChanging));
        game.PressEscape();
        Assert.That(game.Until(() => GameScreen.Popup is null));
        game.Step(2 * Clock.Rate); // the test fails if an error is logged meanwhile
        Assert.That(WinStreakManager.LastWinStreak, Is.EqualTo(1));
    }
}
