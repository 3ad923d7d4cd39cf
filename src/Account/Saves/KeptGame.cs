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

    internal IReadOnlyList<DataObjectBase> Parts { get; }

    /// <summary>The server's. Nothing for the game of this device.</summary>
    internal string Stamp { get; init; } = "";
}
