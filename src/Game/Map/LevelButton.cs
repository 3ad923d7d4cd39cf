namespace Custom;

/// <summary>A level on the map, with its number, difficulty and won stars.</summary>
public sealed class LevelButton : Part
{
    private static readonly TextStyle Locked = new("on gray", Color.White, Color.Parse("#5F6F8C"));
    private static readonly string[] PictureSuffixes = ["", "_hard", "_very_hard"]; // at the end of picture names, by difficulty of the level

    private readonly SortGroup _sorting = new();
    private readonly Image _face = new("btn_stage_gray");
    private readonly Label _number = new("", 46);
    private readonly Image _mark = new() { TakesTouches = false };
    private readonly Thing _reward = new("Reward", Box.TopLeft(52, 46, 88, -17), new Image("mark_reward") { TakesTouches = false });
    private readonly LevelStarHolder _stars;

    /// <param name="place">Center of the button, from the lower left corner of the episode.</param>
    /// <param name="clicked">Called with the level when the player clicks a level that is open.</param>
    public LevelButton(Vector2 place, Action<int> clicked) : base("Level", Box.BottomLeft(134, 118, place.X - 67, place.Y - 59))
    {
        var places = _face.Picture!.MarkedPoints; // positions of the three stars and of the number
        _stars = new(places.Take(3));
        Add(_sorting, _face, new CustomButton(() => Click(clicked)));
        Add(
            new Thing("Number", Box.BottomLeft(120, 60, places[3].X - 60, places[3].Y - 30), _number),
            _stars.Thing,
            new("Mark", Box.TopLeft(56, 52, -10, -20), _mark),
            _reward,
            Treasure.Thing);
    }

    /// <summary>Number of the level, from 1.</summary>
    public int Level { get; private set; }

    public LevelTreasure Treasure { get; } = new();

    /// <param name="level">The level that the button shows from now on.</param>
    /// <param name="cleared">The highest level that the player has won.</param>
    public void InitLevelButton(int level, int cleared)
    {
        Level = level;
        var isLocked = level > cleared + 1;
        _sorting.Order = level == Math.Min(cleared + 1, ThemeInfo.Current.MaxLevel) ? MapOrder.NextLevel : MapOrder.Levels;
        var (difficulty, pictures) = (LevelDifficultyHelper.GetLevelDifficulty(level), World.Current.Pictures);
        var suffix = PictureSuffixes[(int)difficulty];
        _face.Picture = pictures[(isLocked ? "btn_stage_gray" : "btn_stage_orange") + suffix];
        (_number.Text, _number.Style) = ($"{level}", isLocked ? Locked : GameText.OnOrange);
        _mark.Thing.Active = difficulty != Difficulty.NORMAL;
        if (_mark.Thing.Active) _mark.Picture = pictures["mark" + suffix];
        _reward.Active = EpisodeClearManager.IsRewardLevel(level);
        _stars.Thing.Active = level <= cleared;
        if (_stars.Thing.Active) _stars.InitLevelStarHolder(level);
        Treasure.UpdateTreasureHunt(level, TreasureHuntNews.Current.KnownState);
    }

    /// <summary>Shows the level as won and makes its stars fly in.</summary>
    public Task AnimateFirstClear()
    {
        InitLevelButton(Level, cleared: Level);
        _sorting.Order = MapOrder.NextLevel; // in front of the mascot, which still stands behind this button
        return _stars.Appear(Level);
    }

    public async Task AnimateUnlock()
    {
        await Thing.ScaleTo(0.8f, 0.12f);
        InitLevelButton(Level, cleared: Level - 1);
        await Thing.ScaleTo(1, 0.3f).With(Ease.OutBack);
    }

    // A locked level with a chest shows what the chest contains.
    private void Click(Action<int> clicked)
    {
        if (Define.CanOpenLevel(Level, PlayerInfo.HighestClearedLevelIndex)) clicked(Level);
        else if (_reward.Active) RewardBubble.Show(EpisodeClearManager.ChestOf(Level).All, Thing.Position + new Vector2(0, 52), Thing.Parent!, MapOrder.Bubble);
    }
}
