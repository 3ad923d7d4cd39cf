namespace VovUzorudid.Helios;

/// <summary>Lets the player sign in with a service.</summary>
public interface ISignInSheet
{
    /// <returns>Null if he doesn't.</returns>
    Task<SocialIdentity?> Ask(LoginBridge.TYPE service);
}
