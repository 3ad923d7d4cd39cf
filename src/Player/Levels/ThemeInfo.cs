using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Content;

namespace Custom;

/// <summary>How the road of levels is divided into episodes. Levels count from 1.</summary>
public sealed class ThemeInfo
{
    /// <summary>How many levels an episode has. Only few have less.</summary>
    public const int MostLevels = 20;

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

    /// <summary>The road of the levels that the game has.</summary>
    public static ThemeInfo Current => Shipped.Value;

    /// <summary>The list of episodes is missing or damaged.</summary>
    public static bool IsDamaged => Shipped.IsBuiltIn;

    /// <summary>The first one first.</summary>
    public IReadOnlyList<ThemeDrawInfo> DrawInfos { get; }

    /// <summary>The last level of the road.</summary>
    public int MaxLevel { get; }

    /// <summary>Null beyond the end of the road.</summary>
    public ThemeDrawInfo? GetDrawInfoFromLevelIndex(int level) =>
        DrawInfos.FirstOrDefault(episode => episode.StartLevelZeroBasedIndex + episode.LevelCount >= level);

    /// <inheritdoc cref="GetDrawInfoFromLevelIndex"/>
    public LevelDrawInfo? GetLevelDrawInfo(int level) =>
        GetDrawInfoFromLevelIndex(level) is { } episode ? episode.LevelDrawInfos.ElementAtOrDefault(episode.GetLevelIndexInTheme(level)) : null;

    /// <summary>True when another land lies behind it, or the end of the road.</summary>
    public bool IsLastOfLand(int level) =>
        GetDrawInfoFromLevelIndex(level) is { } episode && episode.StartLevelZeroBasedIndex + episode.LevelCount == level;

    /// <exception cref="JsonException">The list is damaged.</exception>
    /// <exception cref="FormatException">An episode has too few or too many levels.</exception>
    public static ThemeInfo Read(string text)
    {
        var episodes = JsonSerializer.Deserialize<ThemeDrawInfo[]>(text, Options);
        return episodes is { Length: > 0 } && episodes.All(episode => episode.LevelCount is > 0 and <= MostLevels) ? new(episodes)
            : throw new FormatException($"Every episode needs 1 to {MostLevels} levels.");
    }

    // As far as there are levels, through one land after another.
    private static ThemeInfo Untitled()
    {
        var lands = Enum.GetValues<EPISODE_TYPE>();
        var episodes = Enumerable.Range(0, int.MaxValue)
            .TakeWhile(index => index == 0 || LevelFiles.Read((index + 1) * MostLevels) is not null)
            .Select(index => new ThemeDrawInfo("", lands[index == 0 ? 0 : 1 + (index - 1) % (lands.Length - 1)], MostLevels));
        return new(episodes);
    }
}
