using System.Globalization;
using System.Text.Json.Serialization;
using VelModule.Core;

namespace Coppermere.Player;

/// <summary>What is remembered of a level.</summary>
internal sealed record UserLevelData
{
    /// <summary>Of the keys under which the levels are stored.</summary>
    public const string KeyStart = "USER_LEVEL_DATA_CONTEXT_KEY_";

    [JsonPropertyName("levelOneBasedIndex")]
    public int Level { get; init; }

    public int StarCount { get; init; }

    /// <summary>Before the first win.</summary>
    public int FailCount { get; init; }

    /// <summary>Since the last win.</summary>
    public int StraightFailCount { get; init; }

    [JsonPropertyName("dirty")]
    public int Dirty { get; init; } = 1;

    // Early versions stored short names. They are read, and never written again.
    [JsonPropertyName("sc")]
    public int ShortStarCount { init => StarCount = value; }

    [JsonPropertyName("fc")]
    public int ShortFailCount { init => FailCount = value; }

    [JsonPropertyName("sfc")]
    public int ShortStraightFailCount { init => StraightFailCount = value; }

    public static UserLevelData Load(int level) => Stored(level).Get(new()) with { Level = level };

    public void Save()
    {
        Stored(Level).Set(this);
        Preferences.Current.Save();
    }

    private static JsonPreferences<UserLevelData> Stored(int level) =>
        new(KeyStart + level.ToString(CultureInfo.InvariantCulture));
}
