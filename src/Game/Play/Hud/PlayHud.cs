namespace Custom;

/// <summary>What stands around the board while a level is played.</summary>
public sealed class PlayHud
{
    private readonly Image _panel = new() { TakesTouches = false };
    private readonly LevelRibbon _level = new(-6, 585);
    private readonly ScoreBar _score = ScoreBar.Make(-6, 438);

    public PlayHud()
    {
        Top = new("Top", Box.Fill())
        {
            new Thing("Panel", new Box(392, 184, -6, 484), _panel),
            _score.Thing,
            Goals.Thing,
            _level.Thing,
            MovesLeft.Thing,
        };
        Bottom = new("Bottom", Box.Fill()) { Boosters.Thing, Settings.Thing };
        Thing = new("Hud", new Canvas { SortingLayer = "Canvas" }) { Top, Bottom };
    }

    public Thing Thing { get; }

    public Thing Top { get; }

    public Thing Bottom { get; }

    public MissionsHolder Goals { get; } = new(-6, 500);

    public MoveLeftHolder MovesLeft { get; } = MoveLeftHolder.Make(-270, 487);

    public BoosterHolder Boosters { get; } = BoosterHolder.Make();

    public SettingPlaySceneHandler Settings { get; } = SettingPlaySceneHandler.Make();

    public LastMovesWarning Warning { get; } = LastMovesWarning.Make();

    /// <summary>Fills the panel for a level whose goals are there.</summary>
    /// <param name="level">Its number.</param>
    /// <param name="stars">The scores that light them.</param>
    public void Open(int level, IReadOnlyList<int> stars)
    {
        var theme = ThemeHelper.GetTheme(level);
        _panel.Picture = Thing.World.Pictures[theme.Panel];
        _level.Show(level, theme);
        MovesLeft.SetupTheme(theme);
        Settings.SetupTheme(theme);
        _score.Open(stars);
        Boosters.UpdateBoosters(level, theme);
    }

    public void ShowScore(int score) => _score.Show(score);
}
