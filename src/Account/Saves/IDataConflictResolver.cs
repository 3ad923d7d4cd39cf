namespace VovUzorudid.Mirrorleaf;

/// <summary>Lets the player choose between two games: that of this device (client), and the one that the server keeps.</summary>
public interface IDataConflictResolver
{
    /// <summary>The player can be asked now.</summary>
    bool IsReadyToResolve { get; }

    Task<ResolveDataConflictResult> Execute(KeptGame client, KeptGame server);

    /// <summary>
    /// The game on this device is another player's. Answers whether the new one begins his own, or goes on with a copy of this;
    /// null if he has changed his mind.
    /// </summary>
    Task<bool?> WantsNewGame() => Task.FromResult<bool?>(false);
}
