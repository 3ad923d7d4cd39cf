namespace VovUzorudid.Mirrorleaf;

/// <summary>Lets the player choose between two games: that of this device (client), and the one that the server keeps.</summary>
public interface IDataConflictResolver
{
    /// <summary>The player can be asked now.</summary>
    bool IsReadyToResolve { get; }

    Task<ResolveDataConflictResult> Execute(KeptGame client, KeptGame server);
}
