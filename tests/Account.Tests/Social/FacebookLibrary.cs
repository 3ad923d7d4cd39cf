using VovUzorudid.Social;

namespace Coppermere.Support;

/// <summary>Stand-in for Facebook's SDK. The player grants only the first of the requested permissions.</summary>
public sealed class FacebookLibrary : IFacebook
{
    public void ActivateApp() { }

    private string _permission = "";

    public List<string> Asked { get; } = [];
    public string Friends { get; set; } = "";
    public string Shared { get; set; } = "";
    public bool IsReachable { get; set; } = true;
    public bool IsLoggedIn { get; private set; }
    public string UserId => "1";
    public string AccessToken => "secret";

    /// <summary>Page for signing in, which covers the game until this task completes. Null if there is no such page.</summary>
    public TaskCompletionSource? Page { get; set; }

    public string? Fault { get; set; }

    /// <summary>Delays each response until this task completes.</summary>
    public TaskCompletionSource? Answering { get; set; }

    public bool LeavesGame => Page is not null;

    public async Task<FacebookAnswer> Login(params IReadOnlyList<string> permissions)
    {
        if (Page is not null) await Page.Task;
        if (Fault is not null) return new(Fault, "");
        IsLoggedIn = true;
        _permission = permissions[0];
        return await Answer(string.Join(',', permissions), "{}");
    }

    public void Logout() => IsLoggedIn = false;

    public void SetDataProcessingOptions(IReadOnlyList<string> options, int country, int state) => Asked.Add(string.Join(',', options));

    public Task<FacebookAnswer> Call(HttpMethod method, string path, IReadOnlyDictionary<string, object>? form) =>
        Answer($"{method} {path}", path == "/me/permissions" ? $$"""{ "data": [{ "permission": "{{_permission}}" }] }""" : Friends);

    public Task<FacebookAnswer> SendAppRequest(string message, IReadOnlyList<string> to, string data, string title) => Answer(message, "{}");

    public Task<FacebookAnswer> ShareFeed(string description, string pictureUrl) => Answer(description, Shared);

    private async Task<FacebookAnswer> Answer(string asked, string text)
    {
        Asked.Add(asked);
        if (Answering is not null) await Answering.Task;
        return new(null, text);
    }
}
