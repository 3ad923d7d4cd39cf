namespace VelModule.TeamRef;

/// <summary>Callbacks to the game's user interface for teams.</summary>
public interface ITeamDelegate
{
    /// <summary>Returns true until the player has seen the introduction to teams. Until then, no badges are shown.</summary>
    bool NeedTutorial();

    void FinishTutorial();

    /// <summary>Whether the player has room for more lives.</summary>
    bool IsAbleToRequestHeart();
}
