using VovUzorudid.Store;

namespace VovUzorudid.Mirrorleaf;

/// <summary>A player's saved game, from this device or from the server.</summary>
public sealed class GameSnapshot
{
    private readonly UGD _global;

    internal GameSnapshot(IEnumerable<DataObjectBase> parts)
    {
        Parts = [.. parts];
        _global = Parts.OfType<UGD>().Single();
    }

    /// <summary>Highest level that was won.</summary>
    public int Level => _global.hcli;

    public int Stars => Parts.OfType<ULDL>().Sum(levels => levels.Stars);

    public int Coins => _global.nc;

    /// <summary>When the game was saved, by the clock of the device that saved it.</summary>
    public DateTime Time => _global.lst;

    /// <summary>Whether the other game has a higher level or more stars.</summary>
    public bool IsBehind(GameSnapshot other) => Level < other.Level || Stars < other.Stars;

    /// <summary>Whether level, stars, items and the data that other modules add are the same. Ignores events, and items that refill by themselves.</summary>
    public bool HasSameProgress(GameSnapshot other) =>
        (Level, Stars) == (other.Level, other.Stars) && AreSame(OwnedItems, other.OwnedItems) && AreSame(AddedData, other.AddedData);

    internal IReadOnlyList<DataObjectBase> Parts { get; }

    private IEnumerable<KeyValuePair<string, int>> OwnedItems => _global.iitem.Where(item => item.Key is not (Items.Heart or Items.Spin) && item.Value != 0);

    private IEnumerable<(string Key, string Text)> AddedData => Parts.Where(part => part is not (UGD or ULDL)).Select(part => (part.Key, part.ToJsonStr()));

    /// <summary>ID that the server has given to this version of the game. Empty for the game on this device.</summary>
    internal string Stamp { get; init; } = "";

    private static bool AreSame<T>(IEnumerable<T> first, IEnumerable<T> second) => !first.Except(second).Any() && !second.Except(first).Any();
}
