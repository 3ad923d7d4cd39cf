namespace VelModule.TeamRef;

/// <summary>Whoever shows the player how his team stands in a season.</summary>
public interface ITeamRushDelegate
{
    /// <summary>From now on there is something to show.</summary>
    void OnManagerCreated();

    /// <summary>The game ends.</summary>
    void OnManagerDestroyed();

    /// <inheritdoc cref="TeamRushManager.OnTeamRushInfoChanged"/>
    void OnTeamRushInfoChanged(TeamRushState state, TeamRushInfo info);
}
