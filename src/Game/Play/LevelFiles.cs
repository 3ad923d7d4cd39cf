using System.Globalization;
using Coppermere.Content;

namespace Custom;

/// <summary>The levels that ship with the game, by their numbers.</summary>
public static class LevelFiles
{
    private const string Folder = "dataset/master/Assets/Data/binary/MASTER/000_NORMAL/000_NORMAL/";

    /// <summary>Null where the road ends.</summary>
    public static byte[]? Read(int level) => Resources.Current.Bytes(Folder + level.ToString(CultureInfo.InvariantCulture));
}
