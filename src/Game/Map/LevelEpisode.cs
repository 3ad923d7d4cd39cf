namespace Custom;

/// <summary>An episode on the map: its land, its level buttons, and the clouds at its upper end.</summary>
public sealed class LevelEpisode : Part
{
    private readonly LandHalf _lower = new(y: 0);
    private readonly LandHalf _upper = new(y: Land.HalfHeight);
    private readonly Image _landmark = new() { TakesTouches = false, Order = MapOrder.Landmark };
    private readonly Thing _sails = new("Sails", Box.TopLeft(236, 236, 122 - 118, 126 - 118),
        new Image("windmill_sails") { TakesTouches = false, Order = MapOrder.Landmark }, new Idle((sails, seconds) => sails.Angle = 20 - 14 * seconds));
    private readonly EpisodeBorder _border = new();
    private readonly LevelButton[] _levelButtons;
    private bool _isLandShown;

    /// <param name="clicked">Called with the level when the player clicks a level that is open.</param>
    public LevelEpisode(Action<int> clicked) : base("Episode", Box.Bottom(Canvas.Width, 2 * Land.HalfHeight))
    {
        _levelButtons = [.. Enumerable.Range(0, ThemeInfo.MaxLevels).Select(position => new LevelButton(Land.PlaceOf(position), clicked))];
        Add(
            _lower.Thing,
            _upper.Thing,
            new("Landmark", Box.BottomLeft(420, 380), _landmark) { _sails },
            _border.Thing);
        foreach (var button in _levelButtons.Reverse()) Thing.Add(button); // distant buttons first, so that nearer ones cover them
        Clear();
    }

    /// <summary>Null while nothing is shown.</summary>
    public ThemeDrawInfo? Episode { get; private set; }

    /// <summary>The button of a level, which must be in this episode.</summary>
    public LevelButton ButtonOf(int level) => _levelButtons[Episode!.GetLevelIndexInTheme(level)];

    /// <inheritdoc cref="EpisodeBorder.Celebrate"/>
    public void CelebrateNext() => _border.Celebrate();

    /// <param name="next">The episode above; null for the last one.</param>
    /// <param name="cleared">The highest level that the player has won.</param>
    public void InitEpisode(ThemeDrawInfo episode, ThemeDrawInfo? next, int cleared)
    {
        Episode = episode;
        Thing.Active = true;
        _isLandShown = false;
        _upper.Thing.Active = _landmark.Thing.Active = Land.HeightOf(episode) > Land.HalfHeight;
        _border.Show(next, Land.HeightOf(episode));
        for (var i = 0; i < _levelButtons.Length; i++)
        {
            _levelButtons[i].Thing.Active = i < episode.LevelCount;
            if (i < episode.LevelCount) _levelButtons[i].InitLevelButton(episode.StartLevelZeroBasedIndex + i + 1, cleared);
        }
    }

    /// <summary>Hides the episode until <see cref="InitEpisode"/> is called again.</summary>
    public void Clear()
    {
        Episode = null;
        Thing.Active = false;
    }

    /// <param name="isScrollingFast">Shows a plain color until the land's pictures are loaded, so that fast scrolling stays smooth.</param>
    public void ShowLand(bool isScrollingFast)
    {
        if (_isLandShown) return;
        var land = Land.Of(Episode!);
        _isLandShown = land.Preload() || !isScrollingFast;
        _landmark.Enabled = _isLandShown;
        _sails.Active = _isLandShown && land.Name == "village";
        if (!_isLandShown)
        {
            _lower.Show(land.Ground);
            _upper.Show(land.Ground);
            return;
        }

        _lower.Show(land.Start ?? land.Map, land.Start is null ? land.Name : "start");
        _upper.Show(land.Map, land.Name);
        var pictures = World.Current.Pictures;
        _landmark.Picture = pictures[land.Landmark];
        var corner = pictures[land.Map].MarkedPoints[Land.LevelsInHalf] - _landmark.Picture.MarkedPoints[0]; // places the foot of the landmark on its spot
        _landmark.Thing.Box!.Offset = corner + new Vector2(0, Land.HalfHeight) + _landmark.Picture.Size / 2;
    }
}
