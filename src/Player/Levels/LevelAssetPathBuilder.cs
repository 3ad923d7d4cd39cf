using System.Globalization;

namespace Utility;

/// <summary>Where the makers keep the levels of a set.</summary>
public static class LevelAssetPathBuilder
{
    /// <summary>How the name of a level's mask goes on behind its number.</summary>
    public const string Mask = "_mask.png";

    private const string Episode = "000_NORMAL/000_NORMAL";

    /// <param name="postfix">The name of the set.</param>
    public static string GetBinaryPath(string postfix) => $"Assets/Data/binary/{postfix}/{Episode}";

    /// <summary>The path of the texts from which they are made.</summary>
    /// <inheritdoc cref="GetBinaryPath"/>
    public static string GetLevelPath(string postfix) => $"Assets/Data/text/{postfix}/{Episode}";

    /// <summary>The path of the picture that shows how far pieces are seen.</summary>
    /// <param name="prefix">The name of the set.</param>
    /// <param name="oneBasedIndex">As players count levels.</param>
    public static string GetMaskPath(string prefix, int oneBasedIndex) =>
        $"{GetBinaryPath(prefix)}/{oneBasedIndex.ToString(CultureInfo.InvariantCulture)}{Mask}";
}
