namespace Coppermere.Player;

/// <summary>The most stars that the player has won in a level.</summary>
public static class StarCount
{
    public static int Get(int level) => Math.Clamp(LevelInfoWrapper.Get(level).StarCount, 0, LevelResult.MostStars);

    /// <summary>Lowers them too.</summary>
    public static void Set(int level, int stars) => LevelInfoWrapper.Change(LevelInfoWrapper.Get(level) with { StarCount = stars });

    /// <summary>Keeps the best. Tells how many there are more than before.</summary>
    public static int Raise(int level, int stars)
    {
        var more = stars - Get(level);
        if (more <= 0) return 0;
        Set(level, stars);
        return more;
    }

    public static int CalculateTotal() => Enumerable.Range(1, PlayerInfo.HighestClearedLevelIndex).Sum(Get);
}
