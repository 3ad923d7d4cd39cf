namespace Dovudaz;

// Detects when the level is won.
public partial class PlayGameController
{
    private bool _hasScored; // the score or a goal changed in this frame, so the goals must be checked
    private bool _canTargetsReturn; // entities that a goal wants removed may reappear, so the level can't be won before the board is at rest
    private bool _areGoalsMet;

    /// <summary>Returns true if all goals are met on the current board. This can become false again, because some entities reappear.</summary>
    public bool IsMissionCompleted()
    {
        foreach (var mission in Missions)
        {
            if (mission?.GetRemainCount(this) > 0) return false;
        }

        return true;
    }

    private void StartGoalCheck()
    {
        _areGoalsMet = false;
        _canTargetsReturn = Missions.Exists(mission =>
            mission is EliminateEntityMission { MissionEntity: var cleared } && LevelVerifyUtility.CanReturn(this, cleared));
    }

    private void CheckGoals()
    {
        if (!_hasScored) return;
        _hasScored = false;
        if (!_canTargetsReturn && !_areGoalsMet && IsMissionCompleted()) NotifyGoalsMet();
    }

    private void NotifyGoalsMet()
    {
        if (_areGoalsMet) return;
        _areGoalsMet = true;
        foreach (var observer in SubjectManager.GetSubject<IGoalsMetEvent>()) observer.OnGoalsMet();
    }
}
