namespace Custom;

/// <summary>Tells the events what the player does in a level. None of them can hold up the level.</summary>
internal sealed class EventCounter : ICollectEvent, IDoubleRainbowEvent
{
    private readonly FruitEventController[] _fruitEvents = [.. CollectEventController.ManagedEvents.OfType<FruitEventController>()];

    private EventCounter() { }

    /// <param name="session">Not started yet.</param>
    public static void Follow(CustomPlayGameController session) => session.SubjectManager.SubscribeSubjects(new EventCounter());

    public void OnCollect(Entity entity)
    {
        if (entity is NormalPiece fruit) Array.ForEach(_fruitEvents, one => Guarded.Call(one, one => one.CheckAchieveQuest(fruit.Color.Value)));
        else if (entity.Index == EntityIndex.FLY_AWAY_PIECE) Report(DailyQuestType.COLLECT_ROCKET);
        else if (entity.Index == EntityIndex.RAINBOW_PIECE) Report(DailyQuestType.COLLECT_RAINBOW);
        else if (entity.Index == EntityIndex.BOMB_PIECE) Report(DailyQuestType.COLLECT_BOMB);
    }

    public void OnDoubleRainbow() => Report(DailyQuestType.RAINBOWRAINBOW);

    private static void Report(DailyQuestType type) => Guarded.Call(DailyQuestManager.Instance, quest => quest.CheckAchieveDailyQuest(type, 1));
}
