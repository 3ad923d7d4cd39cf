namespace Data;

/// <summary>All master data. Call <see cref="Initialize"/> before looking for levels: it links themes, episodes and levels.</summary>
public sealed class Root() : DataNode(nameof(Root))
{
    /// <summary>Theme that the player is in.</summary>
    public Theme? CurrentTheme { get; set; }

    public GameData GameData => Get<GameData>("gameData") ?? throw new InvalidOperationException("The master data has no gameData.");

    public IReadOnlyList<Theme> Themes => GetAll<Theme>("themes");

    /// <summary>Number of levels in the current theme. The properties that begin with Total include all themes.</summary>
    public int LevelCount => CurrentTheme?.LevelCount ?? 0;

    public int StarCount => CurrentTheme?.StarCount ?? 0;

    public int ClearedLevelCount => CurrentTheme?.ClearedLevelCount ?? 0;

    public int TotalLevelCount => Themes.Sum(theme => theme.LevelCount);

    public int TotalStarCount => Themes.Sum(theme => theme.StarCount);

    public int TotalClearedLevelCount => Themes.Sum(theme => theme.ClearedLevelCount);

    /// <summary>Score in all themes; 0 until the player has entered a theme.</summary>
    public int Score => CurrentTheme is null ? 0 : Themes.Sum(theme => theme.TotalScore);

    /// <summary>Number of levels that the player has won in a row.</summary>
    public int StraightWinCount
    {
        get => GameData.Context.StraightWinCount;
        set
        {
            GameData.Context.StraightWinCount = value;
            GameData.SaveContext();
        }
    }

    public void Initialize()
    {
        var (levels, episodes) = (0, 0);
        foreach (var (index, theme) in Themes.Index())
        {
            theme.Initialize(index, levels, episodes, this);
            levels += theme.LevelCount;
            episodes += theme.Episodes.Count;
        }
    }

    /// <param name="idx">Number of a level across all themes, from 1.</param>
    public Theme? GetThemeFromIndex(int idx) => FirstTheme(levels => levels >= idx);

    /// <param name="idx">Number of a level across all themes, from 0.</param>
    public Level? GetLevelFromIndex(int idx) => FirstTheme(levels => levels > idx) is { } theme ? theme.Levels[idx - theme.BaseIndex] : null;

    /// <param name="index">Position in the current theme, from 0.</param>
    public Level? GetLevel(int index) => CurrentTheme?.Levels[index];

    public static Episode? GetEpisode(Theme? theme, Level level) => theme?.Episodes.FirstOrDefault(episode => episode.Levels.Contains(level));

    /// <param name="isEnough">Condition for the theme. Receives the number of levels in all themes up to and including this one.</param>
    private Theme? FirstTheme(Func<int, bool> isEnough)
    {
        var levels = 0;
        return Themes.FirstOrDefault(theme => isEnough(levels += theme.LevelCount));
    }
}
