namespace VovUzorudid.Helios;

/// <summary>A way to sign in with somebody else's service. It remembers who has signed in until he signs out.</summary>
public abstract class LoginBridge
{
    public enum TYPE { NONE, FACEBOOK, APPLE, GOOGLE }

    public abstract TYPE Type { get; }

    /// <summary>The service can be used now.</summary>
    public abstract bool IsReady { get; }

    public abstract bool IsCurrentPlatformSupported { get; }

    /// <summary>Who the player is there. Null while he isn't signed in.</summary>
    public abstract string? UniqueId { get; }

    /// <summary>Asks the player, unless he is signed in already.</summary>
    /// <param name="callback">Gets true when he is signed in.</param>
    public abstract void Login(Action<bool> callback);

    public abstract void Logout();

    /// <summary>Forgets who is signed in, so that the next login asks again.</summary>
    public abstract void Reset();

    public virtual string GetDisplayName() => "Unknown";

    public virtual void GetFriends(Action<IReadOnlyList<string>>? callback) => callback?.Invoke([]);

    public virtual string GetAccessToken() => "";
}
