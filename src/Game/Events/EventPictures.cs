namespace Custom;

/// <summary>What events ask for, as small pictures.</summary>
public static class EventPictures
{
    public static string Of(CollectEventController target) => target switch
    {
        FruitEventController fruits => Fruit.Of(fruits).Picture,
        DailyQuestManager quest => quest.GetCurrentQuest().Icon,
        GoldTicketManager => "item_gold_ticket",
        _ => throw new ArgumentException($"{target} has no picture."),
    };
}
