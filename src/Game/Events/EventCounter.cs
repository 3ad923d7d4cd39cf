namespace Custom;

/// <summary>Tells the events what the player does in a level. None of them can hold up the level.</summary>
internal sealed class EventCounter : ICollectEvent, IDoubleRainbowEvent
{
    private readonly FruitEventController[] _fruitEvents = [.. CollectEventController.ManagedEvents.OfType<FruitEventController>()];

    private EventCounter() { }

    /// <param name="session">Not started yet.</param>
    public static void Follow(CustomPlayGameController session)
    {
        ForEach(one => one.OnGameStart());
        session.SubjectManager.SubscribeSubjects(new EventCounter());
    }

    /// <summary>What has been collected is the player's, whatever happens from here on.</summary>
    public static void Book() => ForEach(one => one.BookProgress());

    /// <summary>A level is won and rated.</summary>
    public static void Finish(GameEndResult result)
    {
        if (result.IsForced) return;
        if (result.IsFirstClear && PlayerInfo.IsLevelFirstTryCleared(result.Level)) Report(DailyQuestType.FIRST_TRY_CLEAR);
        Report(DailyQuestType.COLLECT_REMAIN_MOVE, result.RemainMove);
        if (result.CalculateGrade() == StarsHolder.StarsCount) Report(DailyQuestType.CLEAR_3STAR);
        if (result.IsFirstClear && LevelFiles.DifficultyOf(result.Level) != Difficulty.NORMAL) GoldTicketManager.Instance.AddProgressInLevel(1);
        Book();
        foreach (var ranking in RankingEvent.All) Guarded.Call(Rankings.Of(ranking), one => one.AddWin(result.CalculateGrade()));
    }

    public void OnCollect(Entity entity)
    {
        if (entity is NormalPiece fruit) Array.ForEach(_fruitEvents, one => Guarded.Call(one, one => one.CheckAchieveQuest(fruit.Color.Value)));
        else if (entity.Index == EntityIndex.FLY_AWAY_PIECE) Report(DailyQuestType.COLLECT_ROCKET);
        else if (entity.Index == EntityIndex.RAINBOW_PIECE) Report(DailyQuestType.COLLECT_RAINBOW);
        else if (entity.Index == EntityIndex.BOMB_PIECE) Report(DailyQuestType.COLLECT_BOMB);
    }

    public void OnDoubleRainbow() => Report(DailyQuestType.RAINBOWRAINBOW);

    private static void Report(DailyQuestType type, int howMany = 1) =>
        Guarded.Call(DailyQuestManager.Instance, quest => quest.CheckAchieveDailyQuest(type, howMany));

    private static void ForEach(Action<CollectEventController> call)
    {
        foreach (var one in CollectEventController.ManagedEvents) Guarded.Call(one, call);
    }
}
