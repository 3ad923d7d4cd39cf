namespace VovUzorudid.Mirrorleaf;

/// <summary>Lets the player choose between two saved games: the one on this device (client) and the server's.</summary>
public interface IDataConflictResolver
{
    bool IsReadyToResolve { get; }

    Task<ResolveDataConflictResult> Execute(GameSnapshot client, GameSnapshot server);

    /// <summary>
    /// Asks a new player whether to start a new game (true), or to continue with a copy of the game that another player has left on this device
    /// (false). Null if the player cancels.
    /// </summary>
    Task<bool?> WantsNewGame() => Task.FromResult<bool?>(false);
}
