using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Coppermere.Content;

namespace Coppermere.Player;

/// <summary>The levels that ship with the game, by their numbers, and where they lie.</summary>
public static class LevelFiles
{
    /// <summary>Of all that belongs to the levels, in the game's content.</summary>
    public const string Folder = "dataset/master/Assets/Data/binary/MASTER/";

    /// <summary>How hard each level is.</summary>
    public const string DifficultyTable = Folder + "LevelsDifficulty";

    private static readonly JsonSerializerOptions Options = new() { Converters = { new JsonStringEnumConverter<Difficulty>() } };

    private static readonly Shipped<Dictionary<int, Difficulty>> Difficulties =
        new(DifficultyTable, text => JsonSerializer.Deserialize<Dictionary<int, Difficulty>>(text, Options), () => []);

    /// <summary>Nobody can tell how hard the levels are.</summary>
    public static bool IsDifficultyDamaged => Difficulties.IsBuiltIn;

    /// <summary>Without its extension.</summary>
    public static string PathOf(int level) => Folder + "000_NORMAL/000_NORMAL/" + level.ToString(CultureInfo.InvariantCulture);

    /// <summary>Null where the road ends.</summary>
    public static byte[]? Read(int level) => Resources.Current.Bytes(PathOf(level));

    /// <summary>The newest first, and behind it what came with the game.</summary>
    public static IEnumerable<byte[]> ReadAll(int level) => Resources.Current.AllBytes(PathOf(level));

    /// <summary>Levels that the table does not name are normal.</summary>
    public static Difficulty DifficultyOf(int level) => Difficulties.Value.GetValueOrDefault(level);
}
