namespace VovUzorudid.Helios;

/// <summary>A way to sign in with somebody else's service. It remembers who has signed in until he signs out.</summary>
public abstract class LoginBridge
{
    public enum TYPE { NONE, FACEBOOK, APPLE, GOOGLE }

    public abstract TYPE Type { get; }

    /// <summary>The service can be used now.</summary>
    public abstract bool IsReady { get; }

    /// <summary>Who the player is there. Empty while he isn't signed in.</summary>
    public abstract string UniqueId { get; }

    /// <summary>As others see him there.</summary>
    public abstract string DisplayName { get; }

    /// <summary>Proves that it is him. Never log it.</summary>
    public abstract string AccessToken { get; }

    /// <summary>Asks the player, unless he is signed in already.</summary>
    /// <returns>Whether he is signed in now.</returns>
    public abstract Task<bool> Login();

    public abstract void Logout();
}
