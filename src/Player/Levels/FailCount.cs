using System.Globalization;
using System.Text.Json.Serialization;
using VelModule.Core;

namespace Coppermere.Player;

/// <summary>How often the player has lost a level since it was last won.</summary>
public static class FailCount
{
    public static int Get(int level) => RecordOf(level).Get(new(level, 0)).StraightFailCount;

    public static void Add(int level) => Set(level, Get(level) + 1);

    public static void Reset(int level)
    {
        if (Get(level) > 0) Set(level, 0);
    }

    private static void Set(int level, int count)
    {
        RecordOf(level).Set(new(level, count));
        Preferences.Current.Save();
    }

    private static JsonPreferences<UserLevelData> RecordOf(int level) =>
        new("USER_LEVEL_DATA_CONTEXT_KEY_" + level.ToString(CultureInfo.InvariantCulture));
}

/// <summary>What is remembered of a level.</summary>
internal sealed record UserLevelData(
    [property: JsonPropertyName("levelOneBasedIndex")] int LevelOneBasedIndex,
    int StraightFailCount);
