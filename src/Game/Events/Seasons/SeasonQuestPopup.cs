namespace Custom;

/// <summary>Shows today's task of a season, and how many of the day's coins the player has earned.</summary>
public sealed class SeasonQuestPopup : CollectEventPopup
{
    private static readonly Dictionary<Season, PopupKind<bool>> Kinds =
        Season.All.ToDictionary(
            season => season, season => new PopupKind<bool>(season.Id + "QuestPopup", () => new SeasonQuestPopup(SeasonQuestManager.Of(season))));

    private readonly SeasonQuestManager _quest;
    private readonly Image _fruit = new() { TakesTouches = false, Shape = ImageShape.Fitted };
    private readonly Image _growth = new() { TakesTouches = false, Shape = ImageShape.Fitted };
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
        var grows = World.Current.Pictures.Find(GrowthOf(season, 0)) is not null;
        Scene.Add(new Thing("Gift", grows ? new Box(210, 154, -156, 62) : new Box(300, 220, -84, 54),
            new Image("season_gift_" + season.Look) { TakesTouches = false }));
        Scene.Add(new Thing("Growth", new Box(176, 176, 26, 68), _growth) { Active = grows });
        Scene.Add(new Thing("Fruit", new Box(120, 120, 182, 44), _fruit));
        Scene.Add(coins);
    }

    public static PopupKind<bool> KindOf(Season season) => Kinds[season];

    /// <summary>Name of the picture that shows how many tasks are finished today. Not all seasons have one.</summary>
    private static string GrowthOf(Season season, int tasks) => $"season_growth_{season.Look}_{tasks}";

    protected override string Describe()
    {
        var fruit = Fruit.Of(_quest);
        _fruit.Picture = World.Pictures[fruit.Picture];
        _growth.Picture = World.Pictures.Find(GrowthOf(_quest.Season, _quest.CurrentCount));
        for (var i = 0; i < _coins.Length; i++) _coins[i].Tint = i < _quest.CurrentCount ? Color.White : Color.White.WithAlpha(0.4f);
        return $"Collect {_quest.GoalCount} {fruit.Plural}! Season\ncoins buy boosters and spins.";
    }
}
