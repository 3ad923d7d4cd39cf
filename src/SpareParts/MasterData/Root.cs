namespace Data;

/// <summary>All master data. Before anybody asks where a level lies, <see cref="Initialize"/> links its parts.</summary>
public sealed class Root() : DataNode(nameof(Root))
{
    /// <summary>In which the player is.</summary>
    public Theme? CurrentTheme { get; set; }

    public GameData GameData => Get<GameData>("gameData") ?? throw new InvalidOperationException("This master data says nothing of the game as a whole.");

    public IReadOnlyList<Theme> Themes => GetAll<Theme>("themes");

    /// <summary>Of the present theme, as what follows. The totals are those of all.</summary>
    public int LevelCount => CurrentTheme?.LevelCount ?? 0;

    public int StarCount => CurrentTheme?.StarCount ?? 0;

    public int ClearedLevelCount => CurrentTheme?.ClearedLevelCount ?? 0;

    public int TotalLevelCount => Themes.Sum(theme => theme.LevelCount);

    public int TotalStarCount => Themes.Sum(theme => theme.StarCount);

    public int TotalClearedLevelCount => Themes.Sum(theme => theme.ClearedLevelCount);

    /// <summary>In all themes; 0 until the player is in one.</summary>
    public int Score => CurrentTheme is null ? 0 : Themes.Sum(theme => theme.TotalScore);

    /// <summary>How many levels the player has won one after another.</summary>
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

    /// <param name="idx">Counts the levels of all themes from 1.</param>
    public Theme? GetThemeFromIndex(int idx) => FirstTheme(levels => levels >= idx);

    /// <param name="idx">Counts the levels of all themes from 0.</param>
    public Level? GetLevelFromIndex(int idx) => FirstTheme(levels => levels > idx) is { } theme ? theme.Levels[idx - theme.BaseIndex] : null;

    /// <param name="index">In the present theme, from 0.</param>
    public Level? GetLevel(int index) => CurrentTheme?.Levels[index];

    public static Episode? GetEpisode(Theme? theme, Level level) => theme?.Episodes.FirstOrDefault(episode => episode.Levels.Contains(level));

    /// <param name="isEnough">Told how many levels there are up to the end of a theme.</param>
    private Theme? FirstTheme(Func<int, bool> isEnough)
    {
        var levels = 0;
        return Themes.FirstOrDefault(theme => isEnough(levels += theme.LevelCount));
    }
}
