namespace VelModule.TeamRef;

/// <summary>Whoever shows the player how full his team's chest is.</summary>
public interface ITeamChestDelegate
{
    /// <summary>From now on there is something to show.</summary>
    void OnManagerCreated();

    /// <summary>The game ends.</summary>
    void OnManagerDestroyed();

    /// <inheritdoc cref="TeamChestManager.OnTeamChestInfoChanged"/>
    void OnTeamChestInfoChanged(TeamChestState state, TeamChest info);
}
