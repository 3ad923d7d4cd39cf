namespace Coppermere.Player;

/// <summary>The most stars that the player has won in a level.</summary>
public static class StarCount
{
    private const int Most = 3;

    public static int Get(int level) => Math.Clamp(UserLevelData.Load(level).StarCount, 0, Most);

    /// <summary>Lowers them too: whoever reports a win compares first.</summary>
    public static void Set(int level, int stars) => (UserLevelData.Load(level) with { StarCount = stars }).Save();

    /// <summary>Of all levels that are won.</summary>
    public static int CalculateTotal() => Enumerable.Range(1, PlayerInfo.HighestClearedLevelIndex).Sum(Get);
}
