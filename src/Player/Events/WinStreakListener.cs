namespace Coppermere.Player;

internal sealed class WinStreakListener : ILevelListener
{
    public void OnLevelWon(int level, bool isFirstWin)
    {
        if (isFirstWin) WinStreakManager.IncreaseWinStreak();
    }

    public void OnLevelLost(int level) => CrownProtection.Lose();

    public void OnLevelLeft(int level) => CrownProtection.Lose();
}
