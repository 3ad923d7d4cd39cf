namespace Custom;

/// <summary>What a season asks for today, and how many of the day's coins the player has earned.</summary>
public sealed class SeasonQuestPopup : CollectEventPopup
{
    private static readonly Dictionary<Season, PopupKind<bool>> Kinds =
        Season.All.ToDictionary(season => season, season => new PopupKind<bool>(season.Id + "QuestPopup", () => new SeasonQuestPopup(SeasonQuestManager.Of(season))));

    private readonly SeasonQuestManager _quest;
    private readonly Image _fruit = new() { TakesTouches = false, Shape = ImageShape.Whole };
    private readonly Image[] _coins;

    private SeasonQuestPopup(SeasonQuestManager quest) : base(quest)
    {
        var (season, look) = (quest.Season, SeasonLook.Of(quest.Season));
        _quest = quest;
        Thing.Name = KindOf(season).Name;
        Board = new("season_title_" + season.Look, season.Name, look.OnTitle, y: 438, scale: 1.1f);
        _coins = [.. Enumerable.Range(0, SeasonQuestManager.MaxClearCount).Select(_ => new Image(ItemPictures.Of(season.Coin)) { TakesTouches = false })];
        var coins = new Thing("Coins", Box.Bottom(300, 90, y: 6), new Row(gap: 4));
        foreach (var coin in _coins) coins.Add(new Thing("Coin", new Box(78, 78), coin));
        Scene.Add(new Thing("Field", Box.Fill(), new Image(look.Field) { TakesTouches = false }));
        Scene.Add(new Thing("Gift", new Box(300, 220, -84, 54), new Image("season_gift_" + season.Look) { TakesTouches = false }));
        Scene.Add(new Thing("Fruit", new Box(136, 136, 164, 44), _fruit));
        Scene.Add(coins);
    }

    public static PopupKind<bool> KindOf(Season season) => Kinds[season];

    protected override string Describe()
    {
        var fruit = Fruit.Of(_quest);
        _fruit.Picture = World.Pictures[fruit.Picture];
        for (var i = 0; i < _coins.Length; i++) _coins[i].Tint = i < _quest.CurrentCount ? Color.White : Color.Black.WithAlpha(0.3f);
        return $"Collect {_quest.GoalCount} {fruit.Plural}! Season\ncoins buy boosters and spins.";
    }
}
