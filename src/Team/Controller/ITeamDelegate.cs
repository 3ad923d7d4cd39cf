namespace VelModule.TeamRef;

/// <summary>Callbacks to the game's user interface for teams.</summary>
public interface ITeamDelegate
{
    /// <summary>The player hasn't seen the introduction to teams. Until then no badges are shown.</summary>
    bool NeedTutorial();

    void FinishTutorial();

    /// <summary>Whether the player needs lives.</summary>
    bool IsAbleToRequestHeart();
}
