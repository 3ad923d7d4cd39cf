/*
 * Shows the win streak in its popups, before a level and on the map. Win opens the event, moves
 * the clock to a time when the event can be shown, and raises the streak step by step. Some
 * exhibits then set LastWinStreak, which decides whether the streak appears to have grown.
 */
using Coppermere.Gallery.Map;
using Coppermere.Gallery.Popups;
using Coppermere.Player;
using Custom;

namespace Coppermere.Gallery.Events;

/// <summary>The event "win streak": on weekends, players get gifts for winning several levels in a row.</summary>
internal static class WinStreakExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(WinStreakPopup.Kind, "the introduction", before: () => Win(0)) with { Name = "event/streak" },
        PopupExhibits.Open(WinStreakPopup.Kind, "after the second win", before: () =>
        {
            BasePopupHandler.SetSeen(WinStreakPopup.Kind.Name);
            Win(1);
            // Recorded between the two wins, so that the popup finds a streak that has grown from
            // 1 to 2.
            WinStreakManager.LastWinStreak = 1;
            WinStreakManager.IncreaseWinStreak();
        }) with { Name = "event/streak/grows" },
        PopupExhibits.Open(CrownProtectPopup.Kind, "a lost streak can be restored for money", before: () =>
        {
            Win(3);
            CrownProtection.EndStreak();
        }) with { Name = "event/streak/lost" },
        PopupExhibits.Open(ReadyPopup.Kind, "gifts for the next level", 24, before: () => Win(3)) with { Name = "event/streak/ready" },
        new("event/streak/map", "the mascot wears the crown", world => MapExhibits.Open(world, 24, before: () =>
        {
            Win(2);
            // Equal to the current streak, so that the map has no growth to show.
            WinStreakManager.LastWinStreak = 2;
        })),
    ];

    /// <summary>
    /// With 0 levels, the event is opened but the streak stays as it is, which suits the
    /// introduction.
    /// </summary>
    public static void Win(int levels)
    {
        EventDays.Open(nameof(WinStreakManager));
        EventDays.AdvanceUntil(() => WinStreakManager.CanShowEvent);
        for (; levels > 0; levels--) WinStreakManager.IncreaseWinStreak();
    }
}
