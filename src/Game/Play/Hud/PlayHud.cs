namespace Custom;

/// <summary>The displays and buttons around the board.</summary>
public sealed class PlayHud
{
    private readonly Image _panel = new() { TakesTouches = false };
    private readonly TitleHolder _level = new(new(280, 101, -6, 585), size: 44);
    private readonly ScoreBar _score = new(-6, 438);

    public PlayHud()
    {
        Top = new("Top", Box.Fill())
        {
            new Thing("Panel", new Box(392, 184, -6, 484), _panel),
            Goals,
            _score, // its stars reach over the lower edge of the goals
            _level,
            MovesLeft,
        };
        Bottom = new("Bottom", Box.Fill()) { Boosters, Settings };
        Thing = new("Hud", new Canvas { SortingLayer = "Canvas" }) { Top, Bottom };
        Arrange(PlayLayout.Portrait);
    }

    /// <inheritdoc cref="ScoreBar.StarPressed"/>
    public event Action<int>? StarPressed
    {
        add => _score.StarPressed += value;
        remove => _score.StarPressed -= value;
    }

    public Thing Thing { get; }

    /// <summary>Goals, score and moves. Above the board in portrait windows.</summary>
    public Thing Top { get; }

    /// <summary>Boosters and settings. Below the board in portrait windows.</summary>
    public Thing Bottom { get; }

    /// <summary>Goal panel and its title.</summary>
    public IReadOnlyList<Thing> Panel => [_panel.Thing, _level.Thing];

    public MissionsHolder Goals { get; } = new(-6, 500);

    public MoveLeftHolder MovesLeft { get; } = new();

    public BoosterHolder Boosters { get; } = new();

    public SettingPlaySceneHandler Settings { get; } = new();

    public LastMovesWarning Warning { get; } = new();

    /// <summary>Moves everything to its place in the layout, also after a shake.</summary>
    public void Arrange(PlayLayout layout)
    {
        layout.Top.Put(Top);
        layout.Top.Put(Warning.Place);
        layout.Moves.Put(MovesLeft.Thing);
        layout.Bottom.Put(Bottom);
        layout.Boosters.Put(Boosters.Thing);
        layout.Settings.Put(Settings.Thing);
        Boosters.Arrange(layout.NextBooster);
    }

    /// <summary>Fills the displays for a level. Its goals must have been added before that.</summary>
    /// <param name="stars">Scores that earn the stars.</param>
    public void Open(int level, IReadOnlyList<int> stars)
    {
        var theme = ThemeHelper.GetTheme(level);
        _panel.Picture = Thing.World.Pictures[theme.Panel];
        _level.UpdateLevelTitle(level);
        MovesLeft.SetupTheme(theme);
        Settings.SetupTheme(theme);
        foreach (var goal in Goals.Thing.FindAllBelow<MissionView>()) goal.SetupTheme(theme.FontOutline);
        _score.Open(stars, theme);
        Boosters.UpdateBoosters(level);
    }

    public void ShowScore(int score) => _score.Show(score);
}
