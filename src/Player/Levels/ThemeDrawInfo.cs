namespace Custom;

/// <summary>An episode: some levels in a row that share a land and a title.</summary>
public sealed record ThemeDrawInfo(string DisplayName, EPISODE_TYPE EpisodeType, int LevelCount)
{
    /// <summary>Behind the names of its land's pictures, where it looks unlike others of its kind: another season, other things on it.</summary>
    public string? Look { get; init; }

    /// <summary>Its place among the episodes.</summary>
    public int ZeroBasedIndex { get; init; }

    /// <summary>How many levels come before it.</summary>
    public int StartLevelZeroBasedIndex { get; init; }

    public IReadOnlyList<LevelDrawInfo> LevelDrawInfos { get; init; } = [];

    /// <summary>The episode at its place on the road. A level of which the list tells nothing is blue.</summary>
    public ThemeDrawInfo Initialize(int zeroBasedIndex, int startLevelZeroBasedIndex) => this with
    {
        ZeroBasedIndex = zeroBasedIndex,
        StartLevelZeroBasedIndex = startLevelZeroBasedIndex,
        LevelDrawInfos =
        [
            .. Enumerable.Range(0, LevelCount).Select(place =>
                (LevelDrawInfos.ElementAtOrDefault(place) ?? new(LevelButtonType.Blue)) with { LevelZeroBasedIndex = startLevelZeroBasedIndex + place }),
        ],
    };

    /// <summary>The place of one of its levels, from 0.</summary>
    public int GetLevelIndexInTheme(int level) => level - StartLevelZeroBasedIndex - 1;
}
