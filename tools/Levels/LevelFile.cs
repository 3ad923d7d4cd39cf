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

/// <summary>Levels on disk: sources for people, packed files for the game.</summary>
internal static class LevelFile
{
    public const string Sources = "levels";
    public const string Packed = ".bytes";

    /// <summary>All sources in a folder and below.</summary>
    public static IEnumerable<string> All(string folder) =>
        Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal);

    /// <summary>All masks in a folder and below. Each has the name of its level before it.</summary>
    public static IEnumerable<string> Masks(string folder) =>
        Directory.EnumerateFiles(folder, "*" + LevelAssetPathBuilder.Mask, SearchOption.AllDirectories).Order(StringComparer.Ordinal);

    /// <param name="ranges">Levels, with commas between. The first and the last stand for all between them: 1-20,30.</param>
    public static IEnumerable<string> InRanges(string ranges) => ranges.Split(',').SelectMany(InRange);

    private static IEnumerable<string> InRange(string range) =>
        range.Split('-') is [var first, var last] && int.TryParse(first, out var from) && int.TryParse(last, out var to) && from <= to
            ? Enumerable.Range(from, to - from + 1).Select(number => number.ToString(CultureInfo.InvariantCulture))
            : [range];

    /// <param name="ranges">As in <see cref="InRanges"/>, without files.</param>
    /// <exception cref="FormatException">There is something else.</exception>
    public static int[] Numbered(string ranges) =>
    [
        .. InRanges(ranges).Select(level => int.TryParse(level, CultureInfo.InvariantCulture, out var number) && File.Exists(PathOf(level))
            ? number
            : throw new FormatException($"There is no level {level}.")),
    ];

    /// <summary>Does something with levels that takes long, several at once. What comes of it keeps their order.</summary>
    public static IEnumerable<T> ForEach<T>(IEnumerable<int> levels, Func<int, T> what) =>
        Partitioner.Create(levels, EnumerablePartitionerOptions.NoBuffering).AsParallel().AsOrdered()
            .WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(what);

    /// <summary>The sources in a folder whose names are numbers, in their order.</summary>
    public static IEnumerable<(int Number, string Path)> NumberedIn(string folder) =>
        from path in Directory.EnumerateFiles(folder, "*.txt")
        let number = int.TryParse(Path.GetFileNameWithoutExtension(path), CultureInfo.InvariantCulture, out var value) ? value : 0
        where number > 0
        orderby number
        select (number, path);

    /// <summary>How far the numbers go on from 1.</summary>
    public static int CountNumbered() => Enumerable.Range(1, int.MaxValue).First(number => !File.Exists(PathOf($"{number}"))) - 1;

    /// <param name="level">A number or a file.</param>
    public static string PathOf(string level) => int.TryParse(level, out var number)
        ? Path.Combine(Sources, number.ToString("000", CultureInfo.InvariantCulture) + ".txt")
        : level;

    /// <param name="level">A number or a file: a source, one of the level editor, or a packed one.</param>
    /// <returns>The level, and the game whose pieces, goals and settings it is made of.</returns>
    /// <exception cref="FormatException">The message tells the file and what is wrong with it.</exception>
    public static (LevelData Level, CustomGameInitializer Game) Read(string level)
    {
        var path = PathOf(level);
        try
        {
            if (Path.GetExtension(path) == Packed)
            {
                CustomGameInitializer own = new();
                return (BinarySerializationManager.Read(File.ReadAllBytes(path), own), own);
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

    /// <summary>The source is JSON, as the level editor and other tools exchange levels.</summary>
    public static bool IsData(string source) => source.TrimStart().StartsWith('{');

    /// <summary>The whole source at once, or nothing.</summary>
    public static void Replace(string path, string source)
    {
        File.WriteAllText(path + ".next", source);
        File.Move(path + ".next", path, overwrite: true);
    }

    /// <summary>The level as it is played.</summary>
    /// <param name="level">As in <see cref="Read"/>.</param>
    /// <param name="seed">Of everything that is drawn.</param>
    /// <param name="fails">How often the player has lost it. It becomes easier.</param>
    /// <param name="boosters">What he starts with.</param>
    public static CustomPlayGameController Open(string level, int seed, int fails = 0, params BoosterIndex[] boosters)
    {
        var (data, game) = Read(level);
        var session = new CustomPlayGameController(boosters is [] ? game : new CustomGameInitializer(boosters), null, seed);
        session.CalculateDynamicDifficulty(fails);
        LevelConverter.Load(data, session);
        return session;
    }
}
