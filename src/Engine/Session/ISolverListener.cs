namespace Dovudaz;

/// <summary>Hears how a session has ended, after its view.</summary>
public interface ISolverListener
{
    void OnGameEnd(bool isWin, int score, bool isForced);
}
