using System.Security.Cryptography;
using Coppermere.Content;
using VelModule.ContentBundleManager;
using VelModule.DataSetManager;

namespace Coppermere.Player;

/// <summary>
/// The levels that ship with the game, by their numbers, and where they lie. The player's data set may have some of its own; all
/// others are those of the master set.
/// </summary>
public static class LevelFiles
{
    private const string Master = DataSetHandler.MasterSetName;

    /// <summary>The folder of all that belongs to the levels, in the game's content.</summary>
    public const string Folder = "dataset/master/Assets/Data/binary/" + Master + "/";

    /// <summary>The version of all levels together. Higher is newer.</summary>
    public static int Version => ContentBundleHelper.GetContentBundleVersion(LevelDownloadHelper.GetDatasetBundleName(Master));

    /// <summary>The path has no extension.</summary>
    public static string PathOf(int level) => LevelDownloadHelper.PathOf(Master, level);

    /// <summary>Null where the road ends.</summary>
    public static byte[]? Read(int level) =>
        LevelDownloadHelper.LoadLevelTextAsset(DataSetManager.Current.GetPostfix(), level) ?? LevelDownloadHelper.LoadLevelTextAsset(Master, level);

    /// <summary>Null for a level without a mask.</summary>
    public static byte[]? ReadMask(int level) =>
        LevelDownloadHelper.LoadLevelMask(DataSetManager.Current.GetPostfix(), level) ?? LevelDownloadHelper.LoadLevelMask(Master, level);

    /// <summary>Another one for each change of the level; "" where there is none.</summary>
    public static string VersionOf(int level) => Read(level) is { } bytes ? Convert.ToHexStringLower(SHA256.HashData(bytes).AsSpan(0, 4)) : "";

    /// <summary>The player's own first, then the master's, and of each the newest before what came with the game: for who finds one damaged.</summary>
    public static IEnumerable<byte[]> ReadAll(int level) =>
        new[] { DataSetManager.Current.GetPostfix(), Master }.Distinct().SelectMany(set => Resources.Current.AllBytes(LevelDownloadHelper.PathOf(set, level)));
}
