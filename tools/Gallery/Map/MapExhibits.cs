/*
 * Opens the real map page with a made-up player state. Nearly every exhibit goes through Open,
 * which replaces the preferences, clears the levels before the requested one, applies the
 * exhibit's own changes, and then registers the game's parts and switches to the page. The
 * exhibits differ in the level, in the win that is passed on, and in the action that runs before
 * the map opens. The event cards are the exception: they are built directly on a canvas, with a
 * state of their own.
 */
using Coppermere.Player;
using Coppermere.Stage;
using Coppermere.Storage;
using Custom;
using Utility;
using VelModule.Lynxwood;

namespace Coppermere.Gallery.Map;

/// <summary>The map and the pages beside it, at different levels of the road.</summary>
internal static class MapExhibits
{
    /// <summary>
    /// The list is built anew at each read, with one exhibit for each level of the current theme.
    /// Where a win is shown, the won level is the one before the next level, such as 22 and 23.
    /// </summary>
    public static IEnumerable<Exhibit> All =>
    [
        .. Enumerable.Range(1, ThemeInfo.Current.MaxLevel).Select(level => new Exhibit(
            $"map/{level}", $"the map when the next level is {level}", world => Open(world, level))),
        new("map/won", "stars appear, the next level opens, and the mascot moves there",
            world => Open(world, 23, new(22, GoToNextLevel: false, PlayAnimation: true)), Seconds: 2.4f),
        new("map/gain", "progress after a win flies into the buttons of the events",
            world => Open(world, 61, new(60, GoToNextLevel: false, PlayAnimation: true), Collect), Seconds: 2.6f),
        new Exhibit("map/chest", "a bubble shows the reward at the end of an episode", world => Open(world, 38), Seconds: 1.8f)
            .Click(world => world.Scenes.Active.Root.FindBelow<LevelEpisodeView>()!.GetLevelButton(40)!.Thing.WorldPosition),
        new("map/key-gone", "the time to get the key of a treasure is over", world => Open(world, 61, before: LoseKey), Seconds: 1.5f),
        .. new[] { 120, 250, 420 }.Select(coins => new Exhibit(
            $"map/pig/{coins}", "how full the piggy bank is", world => Open(world, 23, before: () => PiggyBankManager.AddCoin(coins)))),
        new("map/land", "the greeting in a new land", world => Open(world, 21, new(20, GoToNextLevel: false, PlayAnimation: true)), Seconds: 4),
        .. new[] { Season.Holiday, Season.NewYear }.Select(season => new Exhibit(
            $"map/{season.Look}", "mascot and icons in the style of the season",
            world => Open(world, 21, before: () => EventDays.Open(season)))),
        PageBeside("map/events", "the page of events", LevelPageMenu.TYPE.EVENT),
        PageBeside("map/store", "the page of the shop", LevelPageMenu.TYPE.STORE),
        Exhibit.OnCanvas("map/event-cards", "an event in each of its states", ShowCards),
    ];

    /// <summary>
    /// The map has to be open first, because the menu that moves to the page is found in the active
    /// scene.
    /// </summary>
    private static Exhibit PageBeside(string name, string description, LevelPageMenu.TYPE page) => new(name, description, world =>
    {
        Open(world, 60);
        world.Scenes.Active.Root.FindBelow<LevelPageMenu>()!.MoveTo(page);
    }, Seconds: 1.5f);

    /// <param name="level">The next level to be played.</param>
    /// <param name="won">The level that the player has just won, or null.</param>
    /// <param name="before">Changes to the player's state before the map opens.</param>
    public static void Open(World world, int level, LevelPageParameters? won = null, Action? before = null)
    {
        // Starts from empty preferences, so that nothing set by an earlier exhibit shows up in
        // this one. This must stay ahead of the steps below, whose changes would otherwise be
        // lost.
        Preferences.Current = new();
        PlayerInfo.Clear(level - 1);
        // Gives each cleared level one to three stars in a fixed pattern, so an exhibit looks the
        // same each time. The operators run from left to right: level 1 gives 7 % 5 % 3 = 2 and so
        // 3 stars, level 4 gives 28 % 5 % 3 = 0 and so 1 star. The stars repeat as 3, 2, 2, 1, 1.
        // With level 1 as the next one, the loop does nothing.
        for (var cleared = 1; cleared < level; cleared++) StarCount.Set(cleared, 1 + cleared * 7 % 5 % 3);
        // Runs after the reset, so its changes survive, and before the page is built, so the page
        // can show them.
        before?.Invoke();
        SuppressPopups();
        GameParts.Register(world);
        GameScenes.Register(world);
        // The page must be in the scene before PageManager is asked for it by name.
        world.Scenes.Active.Root.Add(new Thing("Pages", new PageParent()) { LevelPage.Build() });
        PageManager.ChangeImmediate("LevelPage", won);
    }

    /// <summary>
    /// Takes each event through a whole level: start, progress, booking. The progress is a third of
    /// the goal but at least 1, so a goal of 30 gets 10 and a goal of 2 still gets something to
    /// fly.
    /// </summary>
    private static void Collect()
    {
        foreach (var collectEvent in CollectEventController.ManagedEvents)
        {
            collectEvent.OnGameStart();
            collectEvent.AddProgressInLevel(Math.Max(1, collectEvent.GoalCount / 3));
            collectEvent.BookProgress();
        }
    }

    /// <summary>
    /// Has to be passed as the action before opening, because Open replaces the preferences that
    /// are written here. Level 62 is just beyond the next level of its exhibit, 61.
    /// </summary>
    private static void LoseKey()
    {
        Preferences.Current.SetInt("TREASURE_HUNT_OPENED", (int)TreasureHuntState.REQUIRE_CHEST_KEY);
        Preferences.Current.SetInt("TREASURE_HUNT_CHEST_KEY_LEVEL", 62);
    }

    private static void ShowCards(Thing canvas)
    {
        Preferences.Current = new();
        // With 24 levels cleared, the card that unlocks at 28 is still locked, while the others,
        // which unlock at 7, are open.
        PlayerInfo.Clear(24);
        // The paused card names this same key. The timer ends five hours from now, so it is still
        // running when the card is drawn.
        LocalTimerManager.SetTimer("gallery", DateTimeWrapper.NowUtc.AddHours(5));
        canvas.Add(new EventCardsHolder(
            Card("Locked") with { Plan = () => new(UnlockLevel: 28) },
            Card("In progress") with { Progress = () => (214, 350), Field = "event_field_green" },
            Card("Reward ready") with { Badge = () => 1, Field = "event_field_red" },
            Card("Paused") with { PauseTimerKey = () => "gallery", Field = "event_field_yellow" },
            Card("Not today") with { ClosedReason = () => "Comes at the weekend" }));

        // Returns a copy of the daily gift in a neutral state: unlocked, without a badge and
        // without a pause. Each caller then overrides only what makes its own state visible.
        static GameEvent Card(string title) => GameEvents.DailyGift with
        {
            Title = title,
            Text = () => "What players do here,\nin two lines",
            Plan = () => new(UnlockLevel: 7),
            Badge = () => 0,
            PauseTimerKey = () => null,
        };
    }

    /// <summary>Marks the popups that would open automatically today as already seen.</summary>
    private static void SuppressPopups()
    {
        Gift.Free.Mark();
        DailyRewardManager.ReceiveTodayReward();
        // Marks are kept by the name of the kind, so a popup added to AllPopups.Kinds is covered
        // without a change here.
        foreach (var kind in AllPopups.Kinds) BasePopupHandler.SetSeen(kind.Name);
        LocalTimerManager.SetTimer(Tomorrow.TimerKey, DateTimeWrapper.Tomorrow);
        RateHandler.SetShowRate();
    }
}
