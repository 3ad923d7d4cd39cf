namespace VovUzorudid.Helios;

/// <summary>Lets the player choose between two accounts: that of this device (client), and the one to which his sign-in belongs (server).</summary>
public interface IDuplicateLoginResolver
{
    /// <summary>Where there are several, the lowest one is asked.</summary>
    int ExecuteOrder { get; }

    /// <summary>The player can be asked now.</summary>
    bool IsReadyToResolve { get; }

    /// <summary>Somebody has played on since the owner of the game here has signed out.</summary>
    bool IsPlayedOn => false;

    Task<ResolveDuplicateLoginResult> Execute(string clientUserId, string clientSessionKey, string serverUserId, string serverSessionKey);

    /// <summary>Follows the choice with the player's game. False if that has failed, and the choice must not hold.</summary>
    Task<bool> ProcessAfterResolve(ResolveDuplicateLoginResult result);
}
