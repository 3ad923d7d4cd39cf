namespace Custom;

/// <summary>An episode: consecutive levels that share a landscape and a title.</summary>
public sealed record ThemeDrawInfo(string DisplayName, EPISODE_TYPE EpisodeType, int LevelCount)
{
    /// <summary>Suffix for the names of the landscape's pictures, if the episode looks different, for example in another season.</summary>
    public string? Look { get; init; }

    /// <summary>Index among all episodes.</summary>
    public int ZeroBasedIndex { get; init; }

    /// <summary>Number of levels before this episode.</summary>
    public int StartLevelZeroBasedIndex { get; init; }

    public IReadOnlyList<LevelDrawInfo> LevelDrawInfos { get; init; } = [];

    /// <summary>Returns a copy that knows its position among the episodes. Levels without an entry in <see cref="LevelDrawInfos"/> get a blue button.</summary>
    public ThemeDrawInfo Initialize(int zeroBasedIndex, int startLevelZeroBasedIndex) => this with
    {
        ZeroBasedIndex = zeroBasedIndex,
        StartLevelZeroBasedIndex = startLevelZeroBasedIndex,
        LevelDrawInfos =
        [
            .. Enumerable.Range(0, LevelCount).Select(index =>
                (LevelDrawInfos.ElementAtOrDefault(index) ?? new(LevelButtonType.Blue)) with { LevelZeroBasedIndex = startLevelZeroBasedIndex + index }),
        ],
    };

    public int GetLevelIndexInTheme(int level) => level - StartLevelZeroBasedIndex - 1;
}
