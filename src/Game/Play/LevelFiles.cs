using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Content;

namespace Custom;

/// <summary>The levels that ship with the game, by their numbers.</summary>
public static class LevelFiles
{
    private const string Folder = "dataset/master/Assets/Data/binary/MASTER/";

    private static readonly JsonSerializerOptions Options = new() { Converters = { new JsonStringEnumConverter<Difficulty>() } };

    /// <summary>Null where the road ends.</summary>
    public static byte[]? Read(int level) => Resources.Current.Bytes(Folder + "000_NORMAL/000_NORMAL/" + level.ToString(CultureInfo.InvariantCulture));

    /// <summary>Levels that the table does not name are normal.</summary>
    public static Difficulty DifficultyOf(int level) =>
        Resources.Current.Text(Folder + "LevelsDifficulty") is { } table
            ? JsonSerializer.Deserialize<Dictionary<int, Difficulty>>(table, Options)!.GetValueOrDefault(level)
            : Difficulty.NORMAL;
}
