namespace Dovudaz;

/// <summary>Notified when a session has ended, after the view.</summary>
public interface ISolverListener
{
    void OnGameEnd(bool isWin, int score, bool isForced);
}
