namespace Custom;

/// <summary>What events ask for and what they bring, as small pictures.</summary>
public static class EventPictures
{
    public static string Of(CollectEventController target) => target switch
    {
        FruitEventController fruits => Fruit.Of(fruits).Picture,
        DailyQuestManager quest => quest.GetCurrentQuest().Icon,
        GoldTicketManager => "item_gold_ticket",
        _ => throw new ArgumentException($"{target} has no picture."),
    };

    public static string OfPrize(CollectEventController target) => target is SeasonQuestManager quest ? ItemPictures.Of(quest.Season.Coin) : "coin";
}
