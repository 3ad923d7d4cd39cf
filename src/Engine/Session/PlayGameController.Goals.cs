namespace Dovudaz;

// Tells when the level is won.
public partial class PlayGameController
{
    private bool _hasScored; // in this frame
    private bool _mayReturn; // what has to be cleared, before the board is at rest
    private bool _areGoalsMet;

    /// <summary>As the board stands just now.</summary>
    public bool IsMissionCompleted()
    {
        foreach (var mission in Missions)
        {
            if (mission?.GetRemainCount(this) > 0) return false;
        }

        return true;
    }

    private void WatchGoals()
    {
        _areGoalsMet = false;
        _mayReturn = Missions.Exists(mission =>
            mission is EliminateEntityMission { MissionEntity: var cleared } && LevelVerifyUtility.CanReturn(this, cleared));
    }

    private void EndScores()
    {
        if (!_hasScored) return;
        _hasScored = false;
        if (!_mayReturn && !_areGoalsMet && IsMissionCompleted()) TellGoalsAreMet();
    }

    private void TellGoalsAreMet()
    {
        if (_areGoalsMet) return;
        _areGoalsMet = true;
        foreach (var observer in SubjectManager.GetSubject<IGoalsMetEvent>()) observer.OnGoalsMet();
    }
}
