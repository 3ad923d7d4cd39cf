/*
 * Lists the exhibits that show the game's events in chosen states: a popup or the map, opened once
 * the player's progress and the clock are prepared. The preparation sits in callbacks handed to
 * PopupExhibits and MapExhibits. Much of it goes through Collect, which opens an event, moves to a
 * time when it runs, and gains progress as a level does. The callbacks change shared state, namely
 * the event managers and the device clock, so the order of the calls inside them matters.
 */
using System.Numerics;
using Coppermere.Gallery.Map;
using Coppermere.Gallery.Popups;
using Coppermere.Loop;
using Coppermere.Player;
using Coppermere.Stage;
using Custom;
using Utility;

namespace Coppermere.Gallery.Events;

internal static class EventExhibits
{
    private static readonly Vector2 SpinButton = new(0, -518); // the button that spins the wheel, in interface units from the center of the screen

    /// <summary>
    /// Built anew on each read. The names given with "with" replace those from PopupExhibits.Open
    /// and have to stay unique, since exhibits are looked up by name. An entry of GameEvents adds
    /// its two exhibits only if it has both a popup of kind bool and a controller; others add
    /// nothing.
    /// </summary>
    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(DailySpinPopup.Kind, "the free daily spin is available", before: () => PlayerInfo.Clear(30)) with { Name = "event/wheel" },
        PopupExhibits.Open(DailySpinPopup.Kind, "the free spin is used; more can be bought", before: UseSpin) with { Name = "event/wheel/used" },
        PopupExhibits.Open(DailySpinPopup.Kind, "in a season, its coins can buy spins too", before: () =>
        {
            // Sets the clock to one minute after the start of the season. If the season starts in
            // two hours, the difference is 7200 + 60 = 7260 seconds. The extra minute also makes
            // up for the fraction of a second that the cast cuts off.
            GameLoop.Current.GetSingleton<DeviceClock>().TimeDiff = (long)(Season.NewSpring.Plan.From - DateTimeWrapper.Now).TotalSeconds + 60;
            UseSpin();
        }) with { Name = "event/wheel/season" },
        PopupExhibits.Open(DailySpinPopup.Kind, "the wheel turns, slows down and stops, and the prize appears",
            before: () => PlayerInfo.Clear(30)).Click(SpinButton) with { Name = "event/wheel/turning", Seconds = 8 },
        .. GameEvents.All.SelectMany(item => item is { Popup: PopupKind<bool> popup, Controller: Func<CollectEventController> controller }
            ? ExhibitsOf(popup, controller, item.Name.ToLowerInvariant())
            : []),
        PopupExhibits.Open(DailyQuestPopup.Kind, "completed on two days of this week",
            before: DoTwoQuests) with { Name = "event/quest/week" },
        .. Season.All.Select(season => PopupExhibits.Open(SeasonQuestPopup.KindOf(season), "the last task of the day",
            before: () => DoTwoTasks(SeasonQuestManager.Of(season))) with { Name = $"event/{season.Id.ToLowerInvariant()}/last" }),
        new("event/season/map", "the buttons of a season and its shop, on a Friday", world => MapExhibits.Open(world, 60, before: () =>
        {
            // The season ends nine days from today. The next Friday is at most six days away, so
            // the season is still running when the clock gets there.
            EventDays.Plan(
                $"{SeasonQuestManager.All[^1].Name} 0 on 2020-01-01 {DateTimeWrapper.Today.AddDays(9):yyyy-MM-dd}",
                $"{nameof(CandyDayManager)} 0 on", $"{nameof(DailySpinManager)} 0 on", $"{nameof(DailyRewardManager)} 0 on");
            EventDays.AdvanceUntil(() => CandyDayManager.Instance.IsAvailableDay);
        })),
        new("event/season/page", "the card of a season on the page of events", world =>
        {
            MapExhibits.Open(world, 60, before: () =>
            {
                Collect(SeasonQuestManager.All[^1], 0.6f);
                // Collect calls EventDays.Open for the same event, so this plan with its explicit
                // end date is set after it, not before.
                EventDays.Plan($"{SeasonQuestManager.All[^1].Name} 0 on 2020-01-01 {DateTimeWrapper.Today.AddDays(9):yyyy-MM-dd}");
            });
            // The menu is part of the map, so it can be looked up only after MapExhibits.Open. A
            // map without this menu makes the exhibit throw.
            world.Scenes.Active.Root.FindBelow<LevelPageMenu>()!.MoveTo(LevelPageMenu.TYPE.EVENT);
        }, Seconds: 1.5f),
        .. WinStreakExhibits.All,
        .. TreasureHuntExhibits.All,
        .. RankingEvent.All.SelectMany(RankingExhibits.Of),
        PopupExhibits.Open(EnterNamePopup.Kind, "the player enters a name"),
        new("event/all", "a Friday evening with all events", world => MapExhibits.Open(world, 60, before: () =>
        {
            // The filter leaves the season quests out of the managed events, so this call names no
            // season.
            EventDays.Open([
                nameof(DailyRewardManager), nameof(DailySpinManager), nameof(WinStreakManager), nameof(PremiumPassManager), nameof(PiggyBankManager),
                .. CollectEventController.ManagedEvents.Where(item => item is not SeasonQuestManager).Select(item => item.Name),
                .. RankingEvent.All.Select(ranking => ranking.Name),
            ]);
            EventDays.AdvanceUntil(() => WinStreakManager.CanShowEvent);
        })),
        PopupExhibits.Open(QuestClearRibbonPopup.Kind, "progress in two events after a level",
            before: CollectForTwoEvents) with { Name = "event/ribbon", Seconds = 1.2f },
        PopupExhibits.Open(QuestClearRibbonPopup.Kind, "fruits collected for a season",
            before: () => Collect(SeasonQuestManager.All[0], 0.4f)) with { Name = "event/ribbon/season", Seconds = 1.2f },
    ];

    /// <summary>
    /// The name is in lower case already and becomes part of the path, as in "event/candyday" and
    /// "event/candyday/reward". The controller comes as a function, so that it is looked up when
    /// the callback runs and not while the list is built.
    /// </summary>
    private static IEnumerable<Exhibit> ExhibitsOf(PopupKind<bool> kind, Func<CollectEventController> controller, string name) =>
    [
        PopupExhibits.Open(kind, "in progress", before: () => Collect(controller(), 0.6f)) with { Name = $"event/{name}" },
        PopupExhibits.Open(kind, "complete, with a reward", before: () => Collect(controller(), 1)) with { Name = $"event/{name}/reward" },
    ];

    /// <summary>Opens the event, and lets the player collect a share of its goal, from 0 to 1, in one level.</summary>
    internal static void Collect(CollectEventController controller, float share)
    {
        EventDays.Open(controller.Name);
        EventDays.AdvanceUntil(() => controller.GetCurrentStatus() == CollectEventController.Status.NORMAL);
        controller.OnGameStart();
        // The cast rounds down: a share of 0.4 of a goal of 12 is 4.8 and counts as 4. A share of
        // 1 gives the whole goal. Progress is gained between OnGameStart and BookProgress, in the
        // order of a real level.
        controller.AddProgressInLevel((int)(share * controller.GoalCount));
        controller.BookProgress();
    }

    private static void DoTwoTasks(SeasonQuestManager quest)
    {
        // Starts at 1, so it finishes and claims one task fewer than MaxClearCount. With a maximum
        // of 3, two tasks are done, and the last one is then left at 40 percent.
        for (var task = 1; task < SeasonQuestManager.MaxClearCount; task++)
        {
            Collect(quest, 1);
            quest.Claim();
        }
        Collect(quest, 0.4f);
    }

    private static void DoTwoQuests()
    {
        BasePopupHandler.SetSeen(DailyQuestPopup.Kind.Name);
        EventDays.Open(nameof(DailyQuestManager));
        foreach (var day in (DayOfWeek[])[DayOfWeek.Monday, DayOfWeek.Wednesday])
        {
            EventDays.GoTo(day);
            Collect(DailyQuestManager.Instance, 1);
            DailyQuestManager.Instance.Claim();
        }
        // Leaves the player on Friday, with the quests of Monday and Wednesday claimed and that of
        // Friday untouched.
        EventDays.GoTo(DayOfWeek.Friday);
    }

    /// <summary>
    /// Leaves one event unfinished and completes the other, so that the ribbon has both cases to
    /// show. Each Collect passes just its own event to EventDays.Open; a caller that needs more
    /// events open together has to open them afterwards, as PiggyBankExhibits does.
    /// </summary>
    internal static void CollectForTwoEvents()
    {
        Collect(CandyDayManager.Instance, 0.4f);
        Collect(DailyQuestManager.Instance, 1);
    }

    private static void UseSpin()
    {
        // The player's level comes first, then the spin is used through the manager, without a
        // turn of the wheel on the screen.
        PlayerInfo.Clear(30);
        DailySpinManager.Instance.Spin();
    }
}
