namespace Custom;

/// <summary>An episode: some levels in a row that share a land and a title.</summary>
public sealed record ThemeDrawInfo(string DisplayName, EPISODE_TYPE EpisodeType, int LevelCount)
{
    /// <summary>Its place among the episodes.</summary>
    public int ZeroBasedIndex { get; init; }

    /// <summary>How many levels come before it.</summary>
    public int StartLevelZeroBasedIndex { get; init; }

    /// <summary>The place of one of its levels, from 0.</summary>
    public int GetLevelIndexInTheme(int level) => level - StartLevelZeroBasedIndex - 1;
}
