using Utility;
using VelModule.Core;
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
        game.Step(2 * Clock.Rate); // the test fails if this logs an error
        Assert.That(WinStreakManager.LastWinStreak, Is.EqualTo(1));
    }

    [Test]
    public void Crown_on_the_map_disappears_when_the_weekend_ends()
    {
        using var map = new OpenMap(won: 35);
        EventDays.Open(nameof(WinStreakManager));
        EventDays.GoTo(DayOfWeek.Sunday);
        Tomorrow.Start();
        WinStreakManager.Instance.Initialize();
        LocalTimerManager.Initialize().Forget();
        WinStreakManager.SetWinStreak(2);
        Navigation.RedrawMap();
        map.Step(Clock.Rate);
        Assert.That(ShowsCrown(), Is.True);
        EventDays.PassMidnight();
        map.Step(Clock.Rate);
        Assert.That(ShowsCrown(), Is.False);

        bool ShowsCrown() => map.View.Thing.FindBelow<StreakCrown>()!.Thing.Find<Image>()!.Picture is not null;
    }
}
