using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Content;

namespace Custom;

/// <summary>Divides the levels into episodes. Levels are counted from 1.</summary>
public sealed class ThemeInfo
{
    /// <summary>Maximum number of levels in an episode. Most episodes have this many.</summary>
    public const int MaxLevels = 20;

    private static readonly JsonSerializerOptions Options = new()
    {
        RespectNullableAnnotations = true, Converters = { new JsonStringEnumConverter<EPISODE_TYPE>(), new JsonStringEnumConverter<LevelButtonType>() },
    };
    private static readonly Shipped<ThemeInfo> Shipped = new(LevelFiles.Folder + "ThemeInfo", Read, Untitled);

    public ThemeInfo(IEnumerable<ThemeDrawInfo> episodes)
    {
        var all = new List<ThemeDrawInfo>();
        foreach (var episode in episodes)
        {
            all.Add(episode.Initialize(all.Count, MaxLevel));
            MaxLevel += episode.LevelCount;
        }
        DrawInfos = all;
    }

    public static ThemeInfo Current => Shipped.Value;

    /// <summary>The list of episodes is missing or damaged, so <see cref="Untitled"/> replaces it.</summary>
    public static bool IsDamaged => Shipped.IsBuiltIn;

    /// <summary>All episodes, in their order on the map.</summary>
    public IReadOnlyList<ThemeDrawInfo> DrawInfos { get; }

    /// <summary>Number of the last level.</summary>
    public int MaxLevel { get; }

    /// <summary>Null beyond the last level.</summary>
    public ThemeDrawInfo? GetDrawInfoFromLevelIndex(int level) =>
        DrawInfos.FirstOrDefault(episode => episode.StartLevelZeroBasedIndex + episode.LevelCount >= level);

    /// <inheritdoc cref="GetDrawInfoFromLevelIndex"/>
    public LevelDrawInfo? GetLevelDrawInfo(int level) =>
        GetDrawInfoFromLevelIndex(level) is { } episode ? episode.LevelDrawInfos.ElementAtOrDefault(episode.GetLevelIndexInTheme(level)) : null;

    /// <summary>Whether a level is the last of its episode.</summary>
    public bool IsLastOfEpisode(int level) =>
        GetDrawInfoFromLevelIndex(level) is { } episode && episode.StartLevelZeroBasedIndex + episode.LevelCount == level;

    /// <exception cref="JsonException">The list is damaged.</exception>
    /// <exception cref="FormatException">An episode has too few or too many levels.</exception>
    public static ThemeInfo Read(string text)
    {
        var episodes = JsonSerializer.Deserialize<ThemeDrawInfo[]>(text, Options);
        return episodes is { Length: > 0 } && episodes.All(episode => episode.LevelCount is > 0 and <= MaxLevels) ? new(episodes)
            : throw new FormatException($"Every episode needs 1 to {MaxLevels} levels.");
    }

    // Fallback if the list can't be read: episodes without titles for all existing levels, with changing landscapes.
    private static ThemeInfo Untitled()
    {
        var lands = Enum.GetValues<EPISODE_TYPE>();
        var episodes = Enumerable.Range(0, int.MaxValue)
            .TakeWhile(index => index == 0 || LevelFiles.Read((index + 1) * MaxLevels) is not null)
            .Select(index => new ThemeDrawInfo("", lands[index == 0 ? 0 : 1 + (index - 1) % (lands.Length - 1)], MaxLevels));
        return new(episodes);
    }
}
