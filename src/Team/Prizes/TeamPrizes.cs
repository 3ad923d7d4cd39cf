namespace VelModule.TeamRef;

/// <summary>What the events of teams bring, in coins, by the numbers that the server gives.</summary>
public static class TeamPrizes
{
    /// <summary>The coins for the first places.</summary>
    public static readonly IReadOnlyList<int> StarRush = [300, 200, 100];

    /// <summary>The coins for each member who has helped, by the level of the chest.</summary>
    public static readonly IReadOnlyList<int> TeamChest = [100, 150, 200, 250, 300];

    /// <summary>The coins for each member of the best teams.</summary>
    public static readonly IReadOnlyList<int> TeamRush = [500, 300, 200];

    /// <summary>Null for a number that this game doesn't know.</summary>
    internal static int? At(int index, IReadOnlyList<int> prizes) => index >= 0 && index < prizes.Count ? prizes[index] : null;
}
