namespace VovUzorudid.Social;

/// <summary>What the game needs of Facebook's own library, which exists for phones only.</summary>
public interface IFacebook
{
    bool IsReachable { get; }

    bool IsLoggedIn { get; }

    /// <summary>Its page for signing in covers the game, which rests meanwhile.</summary>
    bool LeavesGame => false;

    string UserId { get; }

    /// <summary>Proves that it is him. Never log it.</summary>
    string AccessToken { get; }

    /// <summary>Hears that somebody plays.</summary>
    void ActivateApp();

    /// <summary>Asks the player. It is no error if he doesn't want to.</summary>
    Task<FacebookAnswer> Login(params IReadOnlyList<string> permissions);

    void Logout();

    /// <summary>Says what may become of what Facebook learns about the player.</summary>
    /// <param name="options">"LDU" for as little as possible.</param>
    /// <param name="country">Whose law holds; 0 if Facebook shall find it out. So for the next.</param>
    /// <param name="state">The state within that country.</param>
    void SetDataProcessingOptions(IReadOnlyList<string> options, int country, int state);

    /// <param name="method">GET, POST or DELETE.</param>
    /// <param name="path">A path of the Graph API.</param>
    /// <param name="form">What is posted: texts and bytes.</param>
    Task<FacebookAnswer> Call(HttpMethod method, string path, IReadOnlyDictionary<string, object>? form = null);

    /// <summary>Lets the player send something to friends.</summary>
    Task<FacebookAnswer> SendAppRequest(string message, IReadOnlyList<string> to, string data, string title);

    /// <summary>Lets the player publish something.</summary>
    Task<FacebookAnswer> ShareFeed(string description, string pictureUrl);
}

/// <param name="Error">Null if all went well.</param>
/// <param name="Text">JSON.</param>
public readonly record struct FacebookAnswer(string? Error, string Text);
