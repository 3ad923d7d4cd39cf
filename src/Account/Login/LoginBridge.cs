using System.Text.Json;

namespace VovUzorudid.Helios;

/// <summary>Signs players in with a social service. Remembers the player until they sign out.</summary>
/// <param name="key">Key under which the player's identity is stored.</param>
public abstract class LoginBridge(LoginBridge.TYPE type, string key)
{
    private SocialIdentity? _identity;

    public enum TYPE { NONE, FACEBOOK, APPLE, GOOGLE }

    public TYPE Type => type;

    public virtual bool IsReady => true;

    public virtual bool IsCurrentPlatformSupported => true;

    /// <summary>The player's ID in the service. Empty while signed out.</summary>
    public string UniqueId => Identity?.Id ?? "";

    /// <summary>The player's public name in the service. Empty while signed out.</summary>
    public string GetDisplayName() => Identity?.Name ?? "";

    /// <inheritdoc cref="SocialIdentity.Picture"/>
    public string? PictureURL => Identity?.Picture;

    /// <summary>Secret that proves the player's identity. Never log it.</summary>
    public string GetAccessToken() => Identity?.Token ?? "";

    private SocialIdentity? Identity => _identity ??= Secrets.Get(key) is { } text ? JsonSerializer.Deserialize<SocialIdentity>(text) : null;

    /// <summary>Asks the player to sign in, unless they are signed in already. Returns false if the player cancels.</summary>
    public async Task<bool> Login()
    {
        if (Identity is not null) return true;
        _identity = await RequestIdentity();
        if (_identity is null) return false;
        Secrets.Set(key, JsonSerializer.Serialize(_identity));
        return true;
    }

    public virtual void Logout() => Reset();

    /// <summary>Forgets the player's identity on this device. The service itself may stay signed in.</summary>
    public void Reset()
    {
        _identity = null;
        Secrets.Delete(key);
    }

    /// <summary>Returns the names of the player's friends who also play. Empty if the service doesn't provide them.</summary>
    public virtual Task<IReadOnlyList<string>> GetFriends() => Task.FromResult<IReadOnlyList<string>>([]);

    /// <inheritdoc cref="ISignInSheet.SignIn"/>
    protected abstract Task<SocialIdentity?> RequestIdentity();
}
