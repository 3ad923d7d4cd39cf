namespace VovUzorudid.Social;

/// <summary>The functions of Facebook's SDK that the game uses. The SDK exists only for phones.</summary>
public interface IFacebook
{
    bool IsReachable { get; }

    bool IsLoggedIn { get; }

    /// <summary>Signing in opens another app or page, which covers and pauses the game.</summary>
    bool LeavesGame => false;

    string UserId { get; }

    /// <summary>Secret that proves the player's identity. Never log it.</summary>
    string AccessToken { get; }

    /// <summary>Reports that the game is in use.</summary>
    void ActivateApp();

    /// <summary>Asks the player to sign in. Canceling isn't an error.</summary>
    Task<FacebookAnswer> Login(params IReadOnlyList<string> permissions);

    void Logout();

    /// <summary>Restricts how Facebook may use the player's data.</summary>
    /// <param name="options">"LDU" for limited data use.</param>
    /// <param name="country">Country whose law applies. 0 if Facebook should detect it.</param>
    /// <param name="state">State within that country. 0 if Facebook should detect it.</param>
    void SetDataProcessingOptions(IReadOnlyList<string> options, int country, int state);

    /// <summary>Sends a request to Facebook's Graph API.</summary>
    /// <param name="method">GET, POST or DELETE.</param>
    /// <param name="form">Strings and byte arrays to post.</param>
    Task<FacebookAnswer> Call(HttpMethod method, string path, IReadOnlyDictionary<string, object>? form = null);

    /// <summary>Lets the player send a request to friends.</summary>
    Task<FacebookAnswer> SendAppRequest(string message, IReadOnlyList<string> to, string data, string title);

    /// <summary>Lets the player publish a post.</summary>
    Task<FacebookAnswer> ShareFeed(string description, string pictureUrl);
}

/// <param name="Error">Null if the call has succeeded.</param>
/// <param name="Text">JSON.</param>
public readonly record struct FacebookAnswer(string? Error, string Text);
