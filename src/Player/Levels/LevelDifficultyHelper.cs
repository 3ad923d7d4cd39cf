using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Content;

namespace Coppermere.Player;

/// <summary>Difficulties of the levels. The table is part of the master level set, and applies to all level sets.</summary>
public static class LevelDifficultyHelper
{
    public const string Table = LevelFiles.Folder + "LevelsDifficulty";

    private static readonly JsonSerializerOptions Options = new() { Converters = { new JsonStringEnumConverter<Difficulty>() } };

    private static readonly Shipped<Dictionary<int, Difficulty>> Difficulties =
        new(Table, Read, () => []);

    /// <summary>The table is missing or damaged, so all levels count as normal.</summary>
    public static bool IsDamaged => Difficulties.IsBuiltIn;

    /// <summary>Levels that are missing in the table of difficulties count as normal.</summary>
    public static Difficulty GetLevelDifficulty(int level) => Difficulties.Value.GetValueOrDefault(level);

    /// <exception cref="JsonException">The text is damaged.</exception>
    public static Dictionary<int, Difficulty> Read(string text)
    {
        var table = JsonSerializer.Deserialize<Dictionary<int, Difficulty>>(text, Options) ?? throw new JsonException("The table of difficulties is empty.");
        foreach (var (level, difficulty) in table)
        {
            if (Enum.IsDefined(difficulty)) continue;
            Debugger.Error($"Unknown Difficulty!!: {difficulty} of level {level}"); // may be from a newer version; the level counts as normal
            table.Remove(level);
        }
        return table;
    }
}
