using System.Globalization;

namespace Utility;

/// <summary>Paths of the files in a level set.</summary>
public static class LevelAssetPathBuilder
{
    /// <summary>End of the file name of the picture that masks a level's board, after the level number.</summary>
    public const string Mask = "_mask.png";

    private const string Episode = "000_NORMAL/000_NORMAL";

    /// <param name="postfix">Name of the level set.</param>
    public static string GetBinaryPath(string postfix) => $"Assets/Data/binary/{postfix}/{Episode}";

    /// <summary>Path of the text files from which the binary files are made.</summary>
    /// <inheritdoc cref="GetBinaryPath"/>
    public static string GetLevelPath(string postfix) => $"Assets/Data/text/{postfix}/{Episode}";

    /// <summary>Path of the picture that shows in which part of the board pieces are visible.</summary>
    /// <param name="prefix">Name of the level set.</param>
    /// <param name="oneBasedIndex">Level number, from 1.</param>
    public static string GetMaskPath(string prefix, int oneBasedIndex) =>
        $"{GetBinaryPath(prefix)}/{oneBasedIndex.ToString(CultureInfo.InvariantCulture)}{Mask}";
}
