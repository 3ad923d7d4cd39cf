/*
 * Builds the same set of exhibits for any ranking event, from the invitation to a won or lost
 * prize. Begin moves the clock to the start of a new run and fills a local database with a crowd
 * of other players; Play then joins, wins levels and lets hours pass. The number of hours decides
 * whether the run is still going or has ended, and the number of wins decides the player's rank.
 */
using System.Numerics;
using Coppermere.Gallery.Popups;
using Coppermere.Loop;
using Coppermere.Player;
using Custom;
using Tarnwick;

namespace Coppermere.Gallery.Events;

internal static class RankingExhibits
{
    public static IEnumerable<Exhibit> Of(RankingEvent ranking) =>
    [
        PopupExhibits.Open(RankingStartPopup.KindOf(ranking), "the player is invited", before: () => Begin(ranking)) with { Name = Name(ranking, "start") },
        PopupExhibits.Open(RankingPopup.KindOf(ranking), "the player has overtaken some others",
            before: () => Play(ranking, hours: 1.5f, wins: 5)) with { Name = Name(ranking, "list"), Seconds = 3.6f },
        (PopupExhibits.Open(RankingPopup.KindOf(ranking), "a bubble shows the prize for a rank",
            before: () => Play(ranking, hours: 1.5f, wins: 50)) with { Name = Name(ranking, "prize"), Seconds = 1.8f }).Click(new Vector2(249, 65)),
        PopupExhibits.Open(RankingPopup.KindOf(ranking), "a prize can be claimed",
            before: () => Play(ranking, hours: 6, wins: 50)) with { Name = Name(ranking, "won") },
        (PopupExhibits.Open(RankingPopup.KindOf(ranking), "the chest comes out of the player's row",
            before: () => Play(ranking, hours: 6, wins: 50)) with { Name = Name(ranking, "chest"), Seconds = 2.1f })
            .Click(world => world.Scenes.Persistent.Root.FindAllBelow<TextButton>().Last().Thing.WorldPosition),
        PopupExhibits.Open(RankingPopup.KindOf(ranking), "no prize",
            before: () => Play(ranking, hours: 6, wins: 0)) with { Name = Name(ranking, "lost") },
    ];

    private static string Name(RankingEvent ranking, string state) => $"event/{ranking.Root}/{state}";

    private static void Begin(RankingEvent ranking)
    {
        EventDays.Open(ranking.Name);
        // Waits for a pause between two runs first. If the clock already stood inside a run,
        // waiting for STARTED alone would end at once, in the middle of that run.
        EventDays.AdvanceUntil(() => Rankings.Of(ranking).GetState() == RankingManager.State.NONE);
        EventDays.AdvanceUntil(() => Rankings.Of(ranking).GetState() == RankingManager.State.STARTED);
        // A new database for each exhibit, shared by the rankings and the crowd, so that the
        // player meets just this crowd.
        var database = new LocalDatabase();
        Rankings.Database = database;
        new RankingCrowd(database).Play().Forget();
    }

    private static void Play(RankingEvent ranking, float hours, int wins)
    {
        Begin(ranking);
        Rankings.Of(ranking).Join().Forget();
        for (; wins > 0; wins--) LevelJournal.Current.Win(1, stars: 2);
        // Puts the player's last known place at the bottom of the group, so that the list can show
        // how others are overtaken.
        Rankings.Of(ranking).LastPlace = ranking.GroupSize;
        // Added to the difference, not assigned, because Begin has already moved the clock. 1.5
        // hours are 5400 seconds; the exhibits with a final result use 6 hours, or 21600.
        GameLoop.Current.GetSingleton<DeviceClock>().TimeDiff += (long)(hours * 60 * 60);
    }
}
