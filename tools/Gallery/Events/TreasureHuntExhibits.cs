/*
 * Shows the stages of the treasure hunt, in its popup and on the map. Play replays the levels from
 * the hard one up to the last one won, and reports each to TreasureHuntNews, which moves the hunt
 * from the chest to the key and on to the open chest. How far the replay goes therefore selects
 * the stage.
 */
using Coppermere.Gallery.Map;
using Coppermere.Gallery.Popups;
using Coppermere.Player;
using Coppermere.Stage;
using Custom;

namespace Coppermere.Gallery.Events;

/// <summary>The event "treasure hunt": it begins after a level that was hard to win, and ends with an open chest.</summary>
internal static class TreasureHuntExhibits
{
    private const int HardLevel = 43;
    private const int ChestLevel = HardLevel + 2;
    private const int KeyLevel = ChestLevel + 3;

    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(TreasureHuntPopup.Kind, "a chest is on the road", before: () => Play(HardLevel)) with { Name = "event/treasure" },
        PopupExhibits.Open(TreasureHuntPopup.Kind, "the key is available for a limited time",
            before: () => Play(ChestLevel - 1)) with { Name = "event/treasure/key" },
        PopupExhibits.Open(TreasureHuntPopup.Kind, "the time is over", before: () =>
        {
            Play(ChestLevel - 1);
            // The key is available by now, so letting the time run on makes the hunt fail for want
            // of the key.
            EventDays.AdvanceUntil(() => TreasureHuntManager.State == TreasureHuntState.FAILED_CHEST_KEY);
        }) with { Name = "event/treasure/lost" },
        OnMap("begins", "a chest appears on the road", HardLevel),
        OnMap("chest", "the player takes the chest, and a key appears", ChestLevel - 1),
        OnMap("open", "the key opens the chest", KeyLevel - 1),
    ];

    private static Exhibit OnMap(string name, string description, int won) =>
        new($"event/treasure/map/{name}", description,
            world => MapExhibits.Open(world, won + 1, new(won, GoToNextLevel: false, PlayAnimation: true), () => Play(won)), Seconds: 5);

    /// <param name="last">The level that the player has just won.</param>
    private static void Play(int last)
    {
        EventDays.Open(nameof(TreasureHuntManager));
        BasePopupHandler.SetSeen(TreasureHuntPopup.Kind.Name);
        // Has to be set before the loop, since the hunt begins only after a level that took
        // several attempts.
        BeforeClearFailCount.Set(HardLevel, 5);
        // Reports the level reached, one above the level won. With 44 as the last, it reports 44
        // and then 45, so that no stage is skipped.
        for (var level = HardLevel; level <= last; level++) TreasureHuntNews.Current.OnLevelReached(level + 1);
    }
}
