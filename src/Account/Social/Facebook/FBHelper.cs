using System.Text.Json;
using Tarnwick;
using VovUzorudid.AnalyticsBase;

namespace VovUzorudid.Social;

/// <summary>The player and their friends on Facebook. Requests return an error type and Facebook's own error text.</summary>
public static class FBHelper
{
    /// <summary>Parameters of a Graph API request for the data of an <see cref="FBUser"/>.</summary>
    public const string UserFields = "fields=id,name,picture.width(40).height(40)";

    private static readonly string[] Permissions = ["public_profile", "email", "user_friends", "publish_actions", "read_friendlists"];

    /// <summary>Null on platforms without Facebook's SDK.</summary>
    public static IFacebook? Facebook { get => Current.Facebook; set => Current.Facebook = value; }

    /// <summary>The player. Null until <see cref="RequestProfile"/> has succeeded.</summary>
    public static FBUser? Me { get => Current.Me; set => Current.Me = value; }

    public static IReadOnlyList<FBUser> Friends => Current.Friends;

    private static State Current => GameLoop.Current.GetSingleton<State>();

    /// <summary>Reports to Facebook that the game is in use, if the player has accepted the terms of service.</summary>
    public static void InitializeFaceBook()
    {
        if (Facebook is { } facebook && Platform.IsTOSAgreed) Guarded.Call(facebook, _ => facebook.ActivateApp());
    }

    public static async Task<(FB_ERROR_TYPE Error, string? Text)> Login()
    {
        if (Facebook is not { IsReachable: true } facebook) return (FB_ERROR_TYPE.NOT_REACHABLE, null);
        if (facebook.IsLoggedIn) return default;
        var answer = await facebook.Login(Permissions);
        if (!facebook.IsLoggedIn) return (FB_ERROR_TYPE.NOT_LOGINED, answer.Error);
        AnalyticsHelper.LogEvent("FB.Login");
        return default;
    }

    public static Task<(FB_ERROR_TYPE Error, string? Text)> RequestProfile() =>
        Send(facebook => facebook.Call(HttpMethod.Get, "/me?" + UserFields), text => Me = GetUsers(text) is [var me, ..] ? me : null);

    public static Task<(FB_ERROR_TYPE Error, string? Text)> RequestFriends() =>
        Send(facebook => facebook.Call(HttpMethod.Get, "/me/friends?" + UserFields), text => Current.Friends = GetUsers(text));

    /// <summary>Sends a request to Facebook, if the player is signed in and Facebook can be reached.</summary>
    /// <param name="onSuccess">Called with the JSON of a successful response.</param>
    public static async Task<(FB_ERROR_TYPE Error, string? Text)> Send(Func<IFacebook, Task<FacebookAnswer>> request, Action<string>? onSuccess = null)
    {
        if (Facebook is not { IsReachable: true } facebook) return (FB_ERROR_TYPE.NOT_REACHABLE, null);
        if (!facebook.IsLoggedIn) return (FB_ERROR_TYPE.NOT_LOGINED, null);
        var answer = await request(facebook);
        if (answer.Error is not null) return (FB_ERROR_TYPE.UNKNOWN, answer.Error);
        onSuccess?.Invoke(answer.Text);
        return default;
    }

    /// <summary>Reads a single user, or the list in "data". Empty if the text is invalid.</summary>
    public static IReadOnlyList<FBUser> GetUsers(string text)
    {
        try
        {
            using var answer = JsonDocument.Parse(text);
            return answer.RootElement.TryGetProperty("data", out var list) ? [.. list.EnumerateArray().Select(FBUser.Read)] : [FBUser.Read(answer.RootElement)];
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            Debugger.Assert(false, $"Facebook's response is invalid: {error.Message}");
            return [];
        }
    }

    private sealed class State
    {
        public IFacebook? Facebook { get; set; }
        public FBUser? Me { get; set; }
        public IReadOnlyList<FBUser> Friends { get; set; } = [];
    }
}
