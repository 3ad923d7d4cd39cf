namespace VovUzorudid.Helios;

/// <summary>Lets the player choose between two accounts: that of this device (client), and the one to which his sign-in belongs (server).</summary>
public interface IDuplicateLoginResolver
{
    /// <summary>Where there are several, the lowest one is asked.</summary>
    int ExecuteOrder { get; }

    /// <summary>The player can be asked now.</summary>
    bool IsReadyToResolve { get; }

    Task<ResolveDuplicateLoginResult> Execute(string clientUserId, string clientSessionKey, string serverUserId, string serverSessionKey);

    /// <summary>Follows the choice with the player's game. False if that has failed, and the choice must not hold.</summary>
    Task<bool> ProcessAfterResolve(ResolveDuplicateLoginResult result);

    /// <summary>
    /// Somebody signs in for the first time. Answers whether this device's account is another one's, so that he needs his own; null
    /// if he has changed his mind.
    /// </summary>
    Task<bool?> NeedsOwnAccount() => Task.FromResult<bool?>(false);

    /// <summary>The account of this device becomes somebody's, even if nobody here ever hears that it has.</summary>
    void GiveAccount() { }

    /// <summary>He has it now.</summary>
    void BeginOwnGame() { }
}
