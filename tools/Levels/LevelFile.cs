using System.Collections.Concurrent;
using System.Globalization;
using Custom;
using Custom.Trials;
using Dovudaz;
using Dovudaz.BaseSerializer;
using Dovudaz.BinarySerializer;
using Dovudaz.JsonSerializer;
using Utility;

namespace Coppermere.Levels;

/// <summary>Finds, reads and replaces level files.</summary>
internal static class LevelFile
{
    public const string Sources = "levels";
    public const string Packed = ".bytes";

    /// <summary>Returns all level files in a folder and its subfolders.</summary>
    public static IEnumerable<string> All(string folder) =>
        Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal);

    /// <summary>Returns all masks in a folder and its subfolders: pictures that show where a level's pieces are visible.</summary>
    public static IEnumerable<string> Masks(string folder) =>
        Directory.EnumerateFiles(folder, "*" + LevelAssetPathBuilder.Mask, SearchOption.AllDirectories).Order(StringComparer.Ordinal);

    /// <param name="ranges">Numbers, ranges and files of levels, separated by commas, such as 1-20,30.</param>
    /// <exception cref="FormatException">There is nothing before or after a comma.</exception>
    public static IEnumerable<string> InRanges(string ranges)
    {
        var parts = ranges.Split(',');
        if (parts.Contains("")) throw new FormatException($"\"{ranges}\" is incomplete. Write several levels without spaces, such as 1-20,30.");
        return parts.SelectMany(InRange);
    }

    private static IEnumerable<string> InRange(string range) =>
        range.Split('-') is [var first, var last] && int.TryParse(first, out var from) && int.TryParse(last, out var to) && from <= to
            ? Enumerable.Range(from, to - from + 1).Select(number => number.ToString(CultureInfo.InvariantCulture))
            : [range];

    /// <param name="ranges">See <see cref="InRanges"/>; files are not allowed.</param>
    /// <exception cref="FormatException">The text contains something other than numbers of existing levels.</exception>
    public static int[] Numbered(string ranges) =>
    [
        .. InRanges(ranges).Select(level => int.TryParse(level, CultureInfo.InvariantCulture, out var number) && File.Exists(PathOf(level))
            ? number
            : throw new FormatException($"There is no level {level}.")),
    ];

    /// <summary>Runs a slow function on several levels in parallel. The results keep the order of the levels.</summary>
    public static IEnumerable<T> ForEach<T>(IEnumerable<int> levels, Func<int, T> function) =>
        Partitioner.Create(levels, EnumerablePartitionerOptions.NoBuffering).AsParallel().AsOrdered()
            .WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(function);

    /// <summary>Returns the files in a folder whose names are numbers, ordered by number.</summary>
    public static IEnumerable<(int Number, string Path)> NumberedIn(string folder) =>
        from path in Directory.EnumerateFiles(folder, "*.txt")
        let number = int.TryParse(Path.GetFileNameWithoutExtension(path), CultureInfo.InvariantCulture, out var value) ? value : 0
        where number > 0
        orderby number
        select (number, path);

    /// <summary>Returns the number of the last level before the first missing number. The levels start with 1.</summary>
    public static int CountNumbered() => Enumerable.Range(1, int.MaxValue).First(number => !File.Exists(PathOf($"{number}"))) - 1;

    /// <param name="level">The number of a level, or the path of its file.</param>
    public static string PathOf(string level) => int.TryParse(level, out var number)
        ? Path.Combine(Sources, number.ToString("000", CultureInfo.InvariantCulture) + ".txt")
        : level;

    /// <param name="level">The number of a level, or a file: text, JSON from the level editor, or a packed level.</param>
    /// <returns>The level, and the rules that it uses.</returns>
    /// <exception cref="FormatException">The message contains the file and the error.</exception>
    public static (LevelData Level, CustomGameInitializer Game) Read(string level)
    {
        var path = PathOf(level);
        try
        {
            if (Path.GetExtension(path) == Packed)
            {
                CustomGameInitializer rules = new();
                return (BinarySerializationManager.Read(File.ReadAllBytes(path), rules), rules);
            }

            var text = File.ReadAllText(path);
            var game = TrialGames.GameOf(text);
            return (IsData(text) ? JsonSerializationManager.Read(text, game) : LevelText.Read(text, game), game);
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or IOException or UnauthorizedAccessException)
        {
            throw new FormatException($"{path}: {error.Message}", error);
        }
    }

    /// <summary>Loads a level onto a board.</summary>
    /// <param name="level">See <see cref="Read"/>.</param>
    /// <exception cref="FormatException">The level can't be played; the message contains the file.</exception>
    public static void Load(string level, LevelData data, IGameController board)
    {
        try
        {
            LevelConverter.Load(data, board);
        }
        catch (InvalidDataException error)
        {
            throw new FormatException($"{PathOf(level)}: {error.Message}", error);
        }
    }

    /// <summary>Returns whether the text is JSON, the format in which the level editor and other tools exchange levels.</summary>
    public static bool IsData(string source) => source.TrimStart().StartsWith('{');

    /// <summary>Replaces a file atomically.</summary>
    public static void Replace(string path, string source)
    {
        File.WriteAllText(path + ".next", source);
        File.Move(path + ".next", path, overwrite: true);
    }

    /// <summary>Opens a level for playing.</summary>
    /// <param name="level">See <see cref="Read"/>.</param>
    /// <param name="fails">How often the player has lost the level, which makes it easier.</param>
    public static CustomPlayGameController Open(string level, int seed, int fails = 0, params BoosterIndex[] boosters)
    {
        var (data, game) = Read(level);
        var session = new CustomPlayGameController(boosters is [] ? game : new CustomGameInitializer(boosters), null, seed);
        session.CalculateDynamicDifficulty(fails);
        Load(level, data, session);
        return session;
    }
}
