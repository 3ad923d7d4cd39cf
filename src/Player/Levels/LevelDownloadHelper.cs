using System.Globalization;
using Coppermere.Content;
using Utility;

namespace Coppermere.Player;

/// <summary>Paths of the levels in the game's content. Each level set is a bundle of its own, so that it can be updated separately.</summary>
public static class LevelDownloadHelper
{
    public static string GetDatasetBundleName(string prefix) => "dataset/" + prefix.ToLowerInvariant();

    /// <summary>Returns a path without file extension.</summary>
    /// <param name="prefix">Name of the level set.</param>
    /// <param name="oneBasedLevelIndex">Level number, from 1.</param>
    public static string PathOf(string prefix, int oneBasedLevelIndex) =>
        $"{GetDatasetBundleName(prefix)}/{LevelAssetPathBuilder.GetBinaryPath(prefix)}/{oneBasedLevelIndex.ToString(CultureInfo.InvariantCulture)}";

    /// <summary>Null if the set doesn't have this level.</summary>
    /// <inheritdoc cref="PathOf"/>
    public static byte[]? LoadLevelTextAsset(string prefix, int oneBasedLevelIndex) => Resources.Current.Bytes(PathOf(prefix, oneBasedLevelIndex));

    /// <summary>Returns a picture that shows in which part of the board pieces are visible. Null if the level has none.</summary>
    /// <inheritdoc cref="PathOf"/>
    public static byte[]? LoadLevelMask(string prefix, int oneBasedLevelIndex)
    {
        var level = PathOf(prefix, oneBasedLevelIndex);
        return Resources.Current.BytesFromSameSource(level, Path.ChangeExtension(level + LevelAssetPathBuilder.Mask, null));
    }
}
