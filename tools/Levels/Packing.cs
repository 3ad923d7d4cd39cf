using Coppermere.Player;
using Coppermere.Stage;
using Custom;
using Dovudaz.BinarySerializer;
using Utility;

namespace Coppermere.Levels;

/// <summary>
/// Packs levels for the game. Numbered files are packed into the set MASTER for all players, and numbered files in "sets/B" into the set B,
/// which replaces levels for some players. Other files become levels without a number. Each set becomes a bundle: a folder that the game can
/// download.
/// </summary>
internal static class Packing
{
    public const string Bundles = "dataset";

    private const string Sets = "sets";

    public static int Run(string[] arguments) => arguments is [var sources, var content] ? ConvertLevels(sources, content) : Command.WrongArguments;

    /// <summary>Converts level texts to the format that the game reads, and copies their mask pictures. Deletes packed files without a source.</summary>
    /// <returns>0 on success.</returns>
    public static int ConvertLevels(string sources, string content)
    {
        content = Path.GetFullPath(content);
        var root = Path.Combine(content, Bundles);
        var stale = Directory.Exists(root)
            ? Directory.EnumerateFiles(root, "*" + LevelFile.Packed, SearchOption.AllDirectories).Concat(LevelFile.Masks(root)).ToHashSet()
            : [];
        var (hasErrors, packed) = (false, 0);
        foreach (var source in LevelFile.All(sources).Concat(LevelFile.Masks(sources)))
        {
            try
            {
                // On Windows, GetFullPath replaces / with \, as in the paths of the stale files.
                var target = Path.GetFullPath(PackedPathOf(Path.GetRelativePath(sources, source)), content);
                stale.Remove(target);
                if (Pack(source) is { } bytes && Write(target, bytes)) packed++;
            }
            catch (Exception error) when (error is FormatException or InvalidDataException)
            {
                hasErrors = true;
                Console.Error.WriteLine($"error: {error.Message}");
            }
        }

        foreach (var message in Checking.CheckTables(sources))
        {
            hasErrors = true;
            Console.Error.WriteLine($"error: {message}");
        }

        foreach (var file in stale) File.Delete(file);
        if (packed > 0) Console.WriteLine($"{packed} levels packed");
        return hasErrors ? 1 : 0;
    }

    // Returns null for levels of games with other rules, which players don't get.
    private static byte[]? Pack(string source)
    {
        if (IsMask(source)) return ReadMask(source);
        var (level, game) = LevelFile.Read(source);
        foreach (var (message, isError) in Checking.Verify(source, level, game))
        {
            if (isError) throw new FormatException(message);
            Console.WriteLine($"warning: {message}");
        }
        return game.GetType() == typeof(CustomGameInitializer) ? BinarySerializationManager.Write(level, game) : null;
    }

    private static bool IsMask(string source) => source.EndsWith(LevelAssetPathBuilder.Mask, StringComparison.Ordinal);

    private static byte[] ReadMask(string source)
    {
        var level = source[..^LevelAssetPathBuilder.Mask.Length] + ".txt";
        if (!File.Exists(level)) throw new FormatException($"{source} is a mask without a level: {level} is missing.");
        var mask = File.ReadAllBytes(source);
        return PictureFile.Read(source, mask) is null ? throw new FormatException($"{source} isn't a picture.") : mask;
    }

    private static string PackedPathOf(string source)
    {
        var (ending, packed) = IsMask(source) ? (LevelAssetPathBuilder.Mask, LevelAssetPathBuilder.Mask) : (Path.GetExtension(source), LevelFile.Packed);
        var name = source[..^ending.Length];
        return name.Split(Path.DirectorySeparatorChar) switch
        {
            [var file] when int.TryParse(file, out var level) => LevelFiles.PathOf(level),
            [Sets, var set, var file] when int.TryParse(file, out var level) => LevelDownloadHelper.PathOf(set, level),
            _ => LevelFiles.Folder + name,
        } + packed;
    }

    // Returns false if the file already has this content.
    private static bool Write(string path, byte[] bytes)
    {
        if (File.Exists(path) && File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes)) return false;

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
        return true;
    }
}
