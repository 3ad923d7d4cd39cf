namespace Custom;

/// <summary>Reports what the player collects to the running events. Errors in an event don't disturb the level.</summary>
internal sealed class EventCounter : ICollectEvent, IDoubleRainbowEvent
{
    private readonly FruitEventController[] _fruitEvents = [.. CollectEventController.ManagedEvents.OfType<FruitEventController>()];

    private EventCounter() { }

    /// <param name="session">A session that has not been started yet.</param>
    public static void Follow(CustomPlayGameController session) => session.SubjectManager.SubscribeSubjects(new EventCounter());

    public void OnCollect(Entity entity)
    {
        if (entity is NormalPiece fruit)
            Array.ForEach(_fruitEvents, fruitEvent => Guarded.Call(fruitEvent, each => each.CheckAchieveQuest(fruit.Color.Value)));
        else if (entity.Index == EntityIndex.FLY_AWAY_PIECE) Report(DailyQuestType.COLLECT_ROCKET);
        else if (entity.Index == EntityIndex.RAINBOW_PIECE) Report(DailyQuestType.COLLECT_RAINBOW);
        else if (entity.Index == EntityIndex.BOMB_PIECE) Report(DailyQuestType.COLLECT_BOMB);
    }

    public void OnDoubleRainbow() => Report(DailyQuestType.RAINBOWRAINBOW);

    private static void Report(DailyQuestType type) => Guarded.Call(DailyQuestManager.Instance, quest => quest.CheckAchieveDailyQuest(type, 1));
}
