namespace Custom;

/// <summary>A level on the map: its number, how hard it is, and what the player has won there.</summary>
public sealed class LevelButton : Part
{
    private static readonly TextStyle Open = new("on orange", Color.White, Color.Parse("#B84A00"));
    private static readonly TextStyle Locked = new("on grey", Color.White, Color.Parse("#6F665F"));

    private static readonly string[] Dresses = ["", "_hard", "_very_hard"]; // by difficulty, in the names of pictures

    private readonly SortGroup _sorting = new();
    private readonly Image _face = new("btn_stage_gray");
    private readonly Label _number = new("", 46);
    private readonly Image _mark = new() { TakesTouches = false };
    private readonly LevelStarHolder _stars;

    /// <param name="place">Its middle, from the lower left of the episode.</param>
    /// <param name="clicked">Told the level, if it may be played.</param>
    public LevelButton(Vector2 place, Action<int> clicked) : base("Level", Box.BottomLeft(134, 118, place.X - 67, place.Y - 59))
    {
        var places = _face.Picture!.Places; // three stars and the number
        _stars = new(places.Take(3));
        Add(_sorting, _face, new CustomButton(() => Click(clicked)));
        Add(new Thing("Number", Box.BottomLeft(120, 60, places[3].X - 60, places[3].Y - 30), _number), _stars.Thing, new("Mark", Box.TopLeft(56, 52, -10, -20), _mark));
    }

    /// <summary>From 1.</summary>
    public int Level { get; private set; }

    private bool IsLocked => Level > PlayerInfo.HighestClearedLevelIndex + 1;

    public void InitLevelButton(int level)
    {
        Level = level;
        _sorting.Order = level == LevelPage.LastUnlockedLevelIndex ? MapOrder.NextLevel : MapOrder.Levels;
        var difficulty = LevelFiles.DifficultyOf(level);
        var dress = Dresses[(int)difficulty];
        _face.Picture = World.Current.Pictures[(IsLocked ? "btn_stage_gray" : "btn_stage_orange") + dress];
        (_number.Text, _number.Style) = ($"{level}", IsLocked ? Locked : Open);
        _mark.Thing.Active = difficulty != Difficulty.NORMAL;
        if (_mark.Thing.Active) _mark.Picture = World.Current.Pictures["mark" + dress];
        _stars.InitLevelStarHolder(level);
    }

    private void Click(Action<int> clicked)
    {
        if (!IsLocked) clicked(Level);
    }
}
