using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Content;

namespace Coppermere.Player;

/// <summary>Tells how hard each level is. Its table lies among the levels of the master set, and holds for all sets.</summary>
public static class LevelDifficultyHelper
{
    /// <summary>Its path.</summary>
    public const string Table = LevelFiles.Folder + "LevelsDifficulty";

    private static readonly JsonSerializerOptions Options = new() { Converters = { new JsonStringEnumConverter<Difficulty>() } };

    private static readonly Shipped<Dictionary<int, Difficulty>> Difficulties =
        new(Table, Read, () => []);

    /// <summary>Nobody can tell.</summary>
    public static bool IsDamaged => Difficulties.IsBuiltIn;

    /// <summary>Levels that the table does not name are normal.</summary>
    public static Difficulty GetLevelDifficulty(int level) => Difficulties.Value.GetValueOrDefault(level);

    /// <summary>What such a table says of the levels that it names.</summary>
    /// <exception cref="JsonException">It is damaged.</exception>
    public static Dictionary<int, Difficulty> Read(string text)
    {
        var table = JsonSerializer.Deserialize<Dictionary<int, Difficulty>>(text, Options) ?? throw new JsonException("There is no table.");
        foreach (var (level, difficulty) in table)
        {
            if (Enum.IsDefined(difficulty)) continue;
            Debugger.Error($"Unknown Difficulty!!: {difficulty} of level {level}"); // a newer table may know more than this version of the game
            table.Remove(level);
        }
        return table;
    }
}
