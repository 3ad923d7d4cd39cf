namespace VovUzorudid.Helios;

/// <summary>Dialog in which the player signs in with a service.</summary>
public interface ISignInSheet
{
    /// <returns>Null if the player cancels.</returns>
    /// <exception cref="IOException">The service isn't available.</exception>
    Task<SocialIdentity?> SignIn(LoginBridge.TYPE service);

    /// <summary>Forgets the player, so that another player can sign in next.</summary>
    void SignOut() { }
}
