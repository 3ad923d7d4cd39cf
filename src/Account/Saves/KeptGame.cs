using VovUzorudid.Store;

namespace VovUzorudid.Mirrorleaf;

/// <summary>A player's game, as it is here or on the server.</summary>
public sealed class KeptGame
{
    private readonly UGD _global;

    internal KeptGame(IEnumerable<DataObjectBase> parts)
    {
        Parts = [.. parts];
        _global = Parts.OfType<UGD>().Single();
    }

    /// <summary>The highest one that was won.</summary>
    public int Level => _global.hcli;

    public int Stars => Parts.OfType<ULDL>().Sum(levels => levels.Stars);

    public int Coins => _global.nc;

    /// <summary>When it was written down, by the clock of that device.</summary>
    public DateTime Time => _global.lst;

    /// <summary>Levels were won or stars earned in the other one that aren't in this.</summary>
    public bool IsBehind(KeptGame other) => Level < other.Level || Stars < other.Stars;

    /// <summary>But for the time, and what comes by itself.</summary>
    public bool HasTheSameAs(KeptGame other) => (Level, Stars) == (other.Level, other.Stars) && AreSame(Owned, other.Owned) && AreSame(Rest, other.Rest);

    internal IReadOnlyList<DataObjectBase> Parts { get; }

    private IEnumerable<KeyValuePair<string, int>> Owned => _global.iitem.Where(item => item.Key is not (Items.Heart or Items.Spin) && item.Value != 0);

    private IEnumerable<(string Key, string Text)> Rest => Parts.Where(part => part is not (UGD or ULDL)).Select(part => (part.Key, part.ToJsonStr()));

    /// <summary>The server's. Nothing for the game of this device.</summary>
    internal string Stamp { get; init; } = "";

    private static bool AreSame<T>(IEnumerable<T> one, IEnumerable<T> other) => !one.Except(other).Any() && !other.Except(one).Any();
}
