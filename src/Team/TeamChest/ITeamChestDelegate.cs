namespace VelModule.TeamRef;

/// <summary>Callbacks to the game's user interface for the team chest.</summary>
public interface ITeamChestDelegate
{
    /// <summary>Called when the <see cref="TeamChestManager"/> is ready.</summary>
    void OnManagerCreated();

    /// <summary>Called when the program ends.</summary>
    void OnManagerDestroyed();

    /// <inheritdoc cref="TeamChestManager.OnTeamChestInfoChanged"/>
    void OnTeamChestInfoChanged(TeamChestState state, TeamChest info);
}
