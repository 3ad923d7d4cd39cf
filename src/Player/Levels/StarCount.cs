namespace Coppermere.Player;

/// <summary>The player's best number of stars in a level.</summary>
public static class StarCount
{
    public static int Get(int level) => Math.Clamp(LevelInfoWrapper.Get(level).StarCount, 0, LevelResult.MaxStars);

    /// <summary>Sets the number of stars, even if it is lower than before.</summary>
    public static void Set(int level, int stars) => LevelInfoWrapper.Change(LevelInfoWrapper.Get(level) with { StarCount = stars });

    /// <summary>Stores the stars if they are more than before. Returns how many more, or 0.</summary>
    public static int Raise(int level, int stars)
    {
        var added = stars - Get(level);
        if (added <= 0) return 0;
        Set(level, stars);
        return added;
    }

    public static int CalculateTotal() => Enumerable.Range(1, PlayerInfo.HighestClearedLevelIndex).Sum(Get);
}
