using System.Security.Cryptography;
using Coppermere.Content;
using VelModule.ContentBundleManager;
using VelModule.DataSetManager;

namespace Coppermere.Player;

/// <summary>Reads levels from the player's level set, or from the master set if they are missing there.</summary>
public static class LevelFiles
{
    private const string Master = DataSetHandler.MasterSetName;

    /// <summary>Folder in the game's content with the levels and the tables about them.</summary>
    public const string Folder = "dataset/master/Assets/Data/binary/" + Master + "/";

    /// <summary>Version of the master set. Higher is newer.</summary>
    public static int Version => ContentBundleHelper.GetContentBundleVersion(LevelDownloadHelper.GetDatasetBundleName(Master));

    /// <summary>Returns the path of a level in the master set, without file extension.</summary>
    public static string PathOf(int level) => LevelDownloadHelper.PathOf(Master, level);

    /// <summary>Null beyond the last level.</summary>
    public static byte[]? Read(int level) =>
        LevelDownloadHelper.LoadLevelTextAsset(DataSetManager.Current.GetPostfix(), level) ?? LevelDownloadHelper.LoadLevelTextAsset(Master, level);

    /// <summary>Null if the level has no mask.</summary>
    public static byte[]? ReadMask(int level) =>
        LevelDownloadHelper.LoadLevelMask(DataSetManager.Current.GetPostfix(), level) ?? LevelDownloadHelper.LoadLevelMask(Master, level);

    /// <summary>Returns a short hash of the level. Empty if there is no such level.</summary>
    public static string VersionOf(int level) => Read(level) is { } bytes ? Convert.ToHexStringLower(SHA256.HashData(bytes).AsSpan(0, 4)) : "";

    /// <summary>Returns all versions of a level, in case some are damaged: the player's set before the master set, newer before older.</summary>
    public static IEnumerable<byte[]> ReadAll(int level) =>
        new[] { DataSetManager.Current.GetPostfix(), Master }.Distinct().SelectMany(set => Resources.Current.AllBytes(LevelDownloadHelper.PathOf(set, level)));
}
