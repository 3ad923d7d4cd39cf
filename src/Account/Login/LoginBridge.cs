using System.Text.Json;

namespace VovUzorudid.Helios;

/// <summary>A way to sign in with somebody else's service. It remembers who has signed in until he signs out.</summary>
/// <param name="type">The service behind it.</param>
/// <param name="key">The identity is kept under this.</param>
public abstract class LoginBridge(LoginBridge.TYPE type, string key)
{
    private SocialIdentity? _identity;

    public enum TYPE { NONE, FACEBOOK, APPLE, GOOGLE }

    public TYPE Type => type;

    /// <summary>The service can be used now.</summary>
    public virtual bool IsReady => true;

    /// <summary>The service exists for this kind of device.</summary>
    public virtual bool IsCurrentPlatformSupported => true;

    /// <summary>Who the player is there. Empty while he isn't signed in.</summary>
    public string UniqueId => Identity?.Id ?? "";

    /// <summary>The name by which others see him there.</summary>
    public string GetDisplayName() => Identity?.Name ?? "";

    /// <inheritdoc cref="SocialIdentity.Picture"/>
    public string? PictureURL => Identity?.Picture;

    /// <summary>Proves that it is him. Never log it.</summary>
    public string GetAccessToken() => Identity?.Token ?? "";

    private SocialIdentity? Identity => _identity ??= Secrets.Get(key) is { } text ? JsonSerializer.Deserialize<SocialIdentity>(text) : null;

    /// <summary>Asks the player, unless he is signed in already.</summary>
    /// <returns>Whether he is signed in now.</returns>
    public async Task<bool> Login()
    {
        if (Identity is not null) return true;
        _identity = await Ask();
        if (_identity is null) return false;
        Secrets.Set(key, JsonSerializer.Serialize(_identity));
        return true;
    }

    public virtual void Logout() => Reset();

    /// <summary>Forgets who has signed in. The service itself may still know him.</summary>
    public void Reset()
    {
        _identity = null;
        Secrets.Delete(key);
    }

    /// <summary>The names of his friends there who play too. Nobody, where the service doesn't tell.</summary>
    public virtual Task<IReadOnlyList<string>> GetFriends() => Task.FromResult<IReadOnlyList<string>>([]);

    /// <inheritdoc cref="ISignInSheet.Ask"/>
    protected abstract Task<SocialIdentity?> Ask();
}
