namespace Coppermere.Player;

/// <summary>How often the player lost a level before winning it for the first time.</summary>
public static class BeforeClearFailCount
{
    public static int Get(int level) => LevelInfoWrapper.Get(level).FailCount;

    public static void Add(int level) => Set(level, Get(level) + 1);

    public static void Set(int level, int count) => LevelInfoWrapper.Change(LevelInfoWrapper.Get(level) with { FailCount = count });
}
