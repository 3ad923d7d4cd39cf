namespace VovUzorudid.Helios;

/// <summary>Lets the player sign in with a service.</summary>
public interface ISignInSheet
{
    /// <returns>Null if he doesn't.</returns>
    /// <exception cref="IOException">The service can't sign anybody in now.</exception>
    Task<SocialIdentity?> Ask(LoginBridge.TYPE service);

    /// <summary>The next one may be somebody else.</summary>
    void SignOut() { }
}
