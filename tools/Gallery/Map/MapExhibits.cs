using Coppermere.Player;
using Coppermere.Stage;
using Coppermere.Storage;
using Custom;
using Utility;
using VelModule.Lynxwood;

namespace Coppermere.Gallery.Map;

/// <summary>The map as it is seen by a player who has come to some level.</summary>
internal static class MapExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        .. Enumerable.Range(1, ThemeInfo.Current.MaxLevel).Select(level => new Exhibit(
            $"map/{level}", $"the map when level {level} comes next", world => Open(world, level))),
        new("map/won", "stars fly in, the next level opens, and the mascot hops there",
            world => Open(world, 23, new(22, GoToNextLevel: false, PlayAnimation: true)), Seconds: 2.4f),
        new("map/gain", "what a won level has brought for events flies into their buttons",
            world => Open(world, 61, new(60, GoToNextLevel: false, PlayAnimation: true), Collect), Seconds: 2.6f),
        new Exhibit("map/chest", "a bubble tells what waits at the end of an episode", world => Open(world, 38), Seconds: 1.8f)
            .Click(world => world.Scenes.Active.Root.FindBelow<LevelEpisodeView>()!.GetLevelButton(40)!.Thing.WorldPosition),
        new("map/key-gone", "the time for the key of a treasure is over", world => Open(world, 61, before: LoseKey), Seconds: 1.5f),
        .. new[] { 120, 250, 420 }.Select(coins => new Exhibit(
            $"map/pig/{coins}", "the piggy bank shows how full it is", world => Open(world, 23, before: () => PiggyBankManager.AddCoin(coins)))),
        new("map/land", "a new land greets who comes to it", world => Open(world, 21, new(20, GoToNextLevel: false, PlayAnimation: true)), Seconds: 4),
        .. new[] { Season.Holiday, Season.NewYear }.Select(season => new Exhibit(
            $"map/{season.Look}", "the baker and the signs of the lands are dressed for the season",
            world => Open(world, 21, before: () => EventDays.Open(season)))),
        Beside("map/events", "the page of events, beside the map", LevelPageMenu.TYPE.EVENT),
        Beside("map/store", "the shop, on the other side", LevelPageMenu.TYPE.STORE),
        Exhibit.OnWall("map/event-cards", "an event in each of its states", ShowCards),
    ];

    private static Exhibit Beside(string name, string what, LevelPageMenu.TYPE page) => new(name, what, world =>
    {
        Open(world, 60);
        world.Scenes.Active.Root.FindBelow<LevelPageMenu>()!.MoveTo(page);
    }, Seconds: 1.5f);

    /// <param name="world">Empty as yet.</param>
    /// <param name="level">That comes next.</param>
    /// <param name="won">What the player has just won, if he comes from a level.</param>
    /// <param name="before">What else has happened to him.</param>
    public static void Open(World world, int level, LevelPageParameters? won = null, Action? before = null)
    {
        Preferences.Current = new();
        PlayerInfo.Clear(level - 1);
        for (var cleared = 1; cleared < level; cleared++) StarCount.Set(cleared, 1 + cleared * 7 % 5 % 3);
        before?.Invoke();
        Mute();
        GameParts.Register(world);
        GameScenes.Plan(world);
        world.Scenes.Active.Root.Add(new Thing("Pages", new PageParent()) { LevelPage.Build() });
        PageManager.ChangeImmediate("LevelPage", won);
    }

    private static void Collect()
    {
        foreach (var one in CollectEventController.ManagedEvents)
        {
            one.OnGameStart();
            one.AddProgressInLevel(Math.Max(1, one.GoalCount / 3));
            one.BookProgress();
        }
    }

    private static void LoseKey()
    {
        Preferences.Current.SetInt("TREASURE_HUNT_OPENED", (int)TreasureHuntState.REQUIRE_CHEST_KEY);
        Preferences.Current.SetInt("TREASURE_HUNT_CHEST_KEY_LEVEL", 62);
    }

    private static void ShowCards(Thing canvas)
    {
        Preferences.Current = new();
        PlayerInfo.Clear(24);
        LocalTimerManager.SetTimer("gallery", DateTimeWrapper.NowUtc.AddHours(5));
        canvas.Add(new EventCardsHolder(
            Card("Closed") with { Plan = () => new(UnlockLevel: 28) },
            Card("Counts") with { Progress = () => (214, 350), Field = "event_field_green" },
            Card("Waits") with { Badge = () => 1, Field = "event_field_red" },
            Card("Pauses") with { Pause = () => "gallery", Field = "event_field_yellow" },
            Card("Not today") with { ClosedToday = () => "Comes at the weekend" }));

        static GameEvent Card(string title) => GameEvents.DailyGift with
        {
            Title = title,
            Text = () => "What one does there,\nin two lines",
            Plan = () => new(UnlockLevel: 7),
            Badge = () => 0,
            Pause = () => null,
        };
    }

    /// <summary>What would greet the player today has been.</summary>
    private static void Mute()
    {
        Gift.Free.Mark();
        DailyRewardManager.ReceiveTodayReward();
        foreach (var kind in AllPopups.Kinds) BasePopupHandler.SetSeen(kind.Name);
        LocalTimerManager.SetTimer(Tomorrow.TimerKey, DateTimeWrapper.Tomorrow);
        RateHandler.SetShowRate();
    }
}
