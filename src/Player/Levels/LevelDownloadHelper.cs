using System.Globalization;
using Coppermere.Content;
using Utility;

namespace Coppermere.Player;

/// <summary>Where the levels of a set lie in the game's content. Each set is a bundle, so that it can be renewed alone.</summary>
public static class LevelDownloadHelper
{
    /// <param name="prefix">The name of the set.</param>
    public static string GetDatasetBundleName(string prefix) => "dataset/" + prefix.ToLowerInvariant();

    /// <summary>The path has no extension.</summary>
    /// <param name="prefix">The name of the set.</param>
    /// <param name="oneBasedLevelIndex">As players count levels.</param>
    public static string PathOf(string prefix, int oneBasedLevelIndex) =>
        $"{GetDatasetBundleName(prefix)}/{LevelAssetPathBuilder.GetBinaryPath(prefix)}/{oneBasedLevelIndex.ToString(CultureInfo.InvariantCulture)}";

    /// <summary>Null where the set has none of that number.</summary>
    /// <inheritdoc cref="PathOf"/>
    public static byte[]? LoadLevelTextAsset(string prefix, int oneBasedLevelIndex) => Resources.Current.Bytes(PathOf(prefix, oneBasedLevelIndex));

    /// <summary>A picture of the part of the board in which pieces are seen. Null where the set has none for that level.</summary>
    /// <inheritdoc cref="PathOf"/>
    public static byte[]? LoadLevelMask(string prefix, int oneBasedLevelIndex)
    {
        var level = PathOf(prefix, oneBasedLevelIndex);
        return Resources.Current.BytesBeside(level, Path.ChangeExtension(level + LevelAssetPathBuilder.Mask, null));
    }
}
