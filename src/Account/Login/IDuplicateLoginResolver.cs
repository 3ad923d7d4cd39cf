namespace VovUzorudid.Helios;

/// <summary>Lets the player choose between the account on this device (client) and the one that the sign-in is linked to (server).</summary>
public interface IDuplicateLoginResolver
{
    /// <summary>Among several resolvers, the one with the lowest order is used.</summary>
    int ExecuteOrder { get; }

    bool IsReadyToResolve { get; }

    /// <summary>Others have played on here since the owner of the game signed out.</summary>
    bool WasPlayedByOthers => false;

    Task<ResolveDuplicateLoginResult> Execute(string clientUserId, string clientSessionKey, string serverUserId, string serverSessionKey);

    /// <summary>Brings the player's game to the chosen account. Returns false if that fails, and the choice has to be undone.</summary>
    Task<bool> ProcessAfterResolve(ResolveDuplicateLoginResult result);
}
