using System.Globalization;
using System.Text.Json.Serialization;
using VelModule.Core;

namespace Coppermere.Player;

/// <summary>What is remembered of a level.</summary>
public sealed record UserLevelData([property: JsonPropertyName("levelOneBasedIndex")] int Level = 0)
{
    /// <summary>The keys under which levels are stored begin with this.</summary>
    internal const string KeyStart = "USER_LEVEL_DATA_CONTEXT_KEY_";

    public int StarCount { get; init; }

    /// <summary>Lost attempts before the first win.</summary>
    public int FailCount { get; init; }

    /// <summary>Since the last win.</summary>
    public int StraightFailCount { get; init; }

    /// <summary>1 as long as a second copy lacks the last change.</summary>
    [JsonPropertyName("dirty")]
    public int Dirty { get; init; } = 1;

    public static string GetKey(int level) => KeyStart + level.ToString(CultureInfo.InvariantCulture);

    /// <summary>Reads it anew. <see cref="LevelInfoWrapper.Get"/> has it at hand.</summary>
    public static UserLevelData Load(int level) =>
        new JsonPreferences<UserLevelData>(GetKey(level)).Get(new()) is { Level: > 0 } data ? data with { Level = level } : ULD.Load(level);

    public void Save()
    {
        new JsonPreferences<UserLevelData>(GetKey(Level)).Set(this);
        Preferences.Current.Save();
        LevelInfoWrapper.Set(this);
    }
}
