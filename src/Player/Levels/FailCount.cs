namespace Coppermere.Player;

/// <summary>How often the player has lost a level since last winning it.</summary>
public static class FailCount
{
    public static int Get(int level) => LevelInfoWrapper.Get(level).StraightFailCount;

    public static void Add(int level) => Set(level, Get(level) + 1);

    public static void Reset(int level)
    {
        if (Get(level) > 0) Set(level, 0);
    }

    public static void Set(int level, int count) => LevelInfoWrapper.Change(LevelInfoWrapper.Get(level) with { StraightFailCount = count });
}
