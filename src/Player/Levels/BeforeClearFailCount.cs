namespace Coppermere.Player;

/// <summary>How often the player lost a level before it was first won.</summary>
public static class BeforeClearFailCount
{
    public static int Get(int level) => UserLevelData.Load(level).FailCount;

    public static void Add(int level) => Set(level, Get(level) + 1);

    public static void Set(int level, int count) => (UserLevelData.Load(level) with { FailCount = count }).Save();
}
