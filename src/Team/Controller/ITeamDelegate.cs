namespace VelModule.TeamRef;

/// <summary>What the client asks of whoever shows the player his team.</summary>
public interface ITeamDelegate
{
    /// <summary>As long as the player hasn't been shown what a team is, no badge calls him there.</summary>
    bool NeedTutorial();

    void FinishTutorial();

    /// <summary>Whether the player has a use for lives.</summary>
    bool IsAbleToRequestHeart();
}
