using Coppermere.Content;
using VelModule.Core;
using VelModule.Lynxwood;

namespace Custom.Tests.Events;

/// <summary>Plays on a Friday evening with many events, always clicking the first button that continues.</summary>
public sealed class WeekendTests
{
    private const int Levels = 14;

    private static readonly string[] Answers = ["Play", "Claim", "Next!", "Spin", "OK"];

    [Test]
    public void Every_event_opens_its_popup_and_gives_its_rewards()
    {
        using var game = new PlayedGame();
        Resources.Current = PlayedGame.Road([.. Enumerable.Repeat(PlayedGame.OneMove, Levels)]).WithFallback(Resources.Current);
        EventDays.Open([
            nameof(DailyRewardManager), nameof(DailySpinManager), nameof(PiggyBankManager), nameof(WinStreakManager),
            .. CollectEventController.ManagedEvents.Select(controller => controller.Name),
        ]);
        EventDays.GoToEvening(DayOfWeek.Friday); // Fruits' Day and the winning streak are open together only then
        Navigation.ReturnToMap();

        var seen = new HashSet<string>();
        Assert.That(game.Until(() => Continue(game, seen) > Levels, frameLimit: 30_000));
        Assert.That(seen, Is.SupersetOf((string[])
        [
            nameof(DailyRewardPopup), nameof(DailySpinPopup), nameof(PiggyBankPopup), nameof(WinStreakPopup),
            nameof(CandyDayPopup), nameof(DailyQuestPopup), "HolidayQuestPopup",
        ]));
        Assert.That((WinStreakManager.GetWinStreak(), Wallet.GetItemCount(Season.Holiday.Coin), Wallet.GetItemCount(Items.Coin) >= 70),
            Is.EqualTo((3, 150, true)));
    }

    /// <returns>The next level to play; 0 while a popup opens or closes.</returns>
    private static int Continue(PlayedGame game, HashSet<string> seen)
    {
        if (PopupManager.IsChanging) return 0;
        if (PopupManager.CurrentPopup is { } popup)
        {
            seen.Add(popup.GetName());
            if (Answers.FirstOrDefault(answer => popup.Thing.FindAllBelow<Label>().Exists(label => label.Thing.IsLive && label.Text == answer)) is { } button)
                game.Press(button);
            else game.PressEscape();
        }
        else if (PageManager.CurrentPage is PlayPage && game.Session.GetCurrentStateIndex() == GameStateIndex.READY)
        {
            foreach (var controller in CollectEventController.ManagedEvents) controller.AddProgressInLevel(controller.GoalCount / 4);
            game.WinOneMove();
        }
        else if (Navigation.IsOnMap && !Barriers.Current.AnyClosed) game.Press($"Play\n<size=30>Level {Navigation.NextLevel}</size>");
        return Navigation.NextLevel;
    }
}
