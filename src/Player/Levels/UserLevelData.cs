using System.Globalization;
using System.Text.Json.Serialization;
using VelModule.Core;

namespace Coppermere.Player;

public sealed record UserLevelData([property: JsonPropertyName("levelOneBasedIndex")] int Level = 0)
{
    /// <summary>Prefix of the storage keys.</summary>
    internal const string KeyStart = "USER_LEVEL_DATA_CONTEXT_KEY_";

    public int StarCount { get; init; }

    /// <summary>Number of losses before the level's first win.</summary>
    public int FailCount { get; init; }

    /// <summary>Number of losses since the level's last win.</summary>
    public int StraightFailCount { get; init; }

    /// <summary>0 in the copies that are uploaded to the shared database, and otherwise 1. The game ignores it.</summary>
    [JsonPropertyName("dirty")]
    public int Dirty { get; init; } = 1;

    public static string GetKey(int level) => KeyStart + level.ToString(CultureInfo.InvariantCulture);

    /// <summary>Reads the record from storage. Use <see cref="LevelInfoWrapper.Get"/> for the cached one.</summary>
    public static UserLevelData Load(int level) =>
        new JsonPreferences<UserLevelData>(GetKey(level)).Get(new()) is { Level: > 0 } data ? data with { Level = level } : ULD.Load(level);

    public void Save()
    {
        new JsonPreferences<UserLevelData>(GetKey(Level)).Set(this);
        Preferences.Current.Save();
        LevelInfoWrapper.Set(this);
    }
}
