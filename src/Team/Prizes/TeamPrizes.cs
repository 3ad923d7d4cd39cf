namespace VelModule.TeamRef;

/// <summary>Prizes of the team events in coins. The server sends an index into these lists.</summary>
public static class TeamPrizes
{
    /// <summary>For the best players in a ranking table, by rank.</summary>
    public static readonly IReadOnlyList<int> StarRush = [300, 200, 100];

    /// <summary>For each member who has contributed, by the level of the chest.</summary>
    public static readonly IReadOnlyList<int> TeamChest = [100, 150, 200, 250, 300];

    /// <summary>For each member of a team, by the rank of the team.</summary>
    public static readonly IReadOnlyList<int> TeamRush = [500, 300, 200];

    /// <summary>Returns null for an unknown index.</summary>
    internal static int? At(int index, IReadOnlyList<int> prizes) => index >= 0 && index < prizes.Count ? prizes[index] : null;
}
