namespace Coppermere.Player;

/// <summary>Events that go by whole levels, not by what happens in them.</summary>
internal sealed class LevelEvents : ILevelListener
{
    public void OnLevelWon(int level, bool isFirstWin)
    {
        if (isFirstWin) WinStreakManager.IncreaseWinStreak();
    }

    public void OnLevelLost(int level) => CrownProtection.Lose();

    public void OnLevelLeft(int level) => CrownProtection.Lose();
}
