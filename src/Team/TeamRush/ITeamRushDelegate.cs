namespace VelModule.TeamRef;

/// <summary>Callbacks to the game's user interface for the team rush.</summary>
public interface ITeamRushDelegate
{
    /// <summary>Called when the <see cref="TeamRushManager"/> is ready.</summary>
    void OnManagerCreated();

    /// <summary>Called when the program ends.</summary>
    void OnManagerDestroyed();

    /// <inheritdoc cref="TeamRushManager.OnTeamRushInfoChanged"/>
    void OnTeamRushInfoChanged(TeamRushState state, TeamRushInfo info);
}
