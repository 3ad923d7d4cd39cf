namespace VovUzorudid.Helios;

/// <summary>Chooses between this device's account (client) and the one that the player's social sign-in is linked to (server). May ask the player.</summary>
public interface IDuplicateLoginResolver
{
    /// <summary>Among several resolvers, the one with the lowest order is used.</summary>
    int ExecuteOrder { get; }

    bool IsReadyToResolve { get; }

    /// <summary>Other players have continued the game on this device since its owner signed out.</summary>
    bool WasPlayedByOthers => false;

    Task<ResolveDuplicateLoginResult> Execute(string clientUserId, string clientSessionKey, string serverUserId, string serverSessionKey);

    /// <summary>Syncs the game on this device with the chosen account. Returning false undoes a switch to the server's account.</summary>
    Task<bool> ProcessAfterResolve(ResolveDuplicateLoginResult result);
}
