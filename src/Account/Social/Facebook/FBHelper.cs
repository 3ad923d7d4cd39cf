using System.Text.Json;
using Tarnwick;
using VelModule.Network;
using VovUzorudid.AnalyticsBase;

namespace VovUzorudid.Social;

/// <summary>The player's friends on Facebook. Every question tells what went wrong, and how Facebook puts it.</summary>
public static class FBHelper
{
    private const string UserFields = "fields=id,name,picture.width(40).height(40)";
    private const string Greeting = "Hello from the orchard!";
    private const float Patience = 15; // seconds

    private static readonly string[] Permissions = ["public_profile", "email", "user_friends", "publish_actions", "read_friendlists"];

    /// <summary>Null where Facebook's library doesn't exist.</summary>
    public static IFacebook? Facebook { get => Here.Facebook; set => Here.Facebook = value; }

    /// <summary>The player, once he was asked for.</summary>
    public static FBUser? Me => Here.Me;

    public static IReadOnlyList<FBUser> Friends => Here.Friends;

    /// <summary>Those who don't play yet.</summary>
    public static IReadOnlyList<FBUser> InvitableFriends => Here.InvitableFriends;

    private static State Here => GameLoop.Current.The<State>();

    /// <summary>Tells Facebook that the game is in use, if the player lets it.</summary>
    public static void InitializeFaceBook()
    {
        if (Facebook is { } facebook && Platform.IsTOSAgreed) Guarded.Call(facebook, one => one.ActivateApp());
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

    public static void Logout()
    {
        Facebook?.Logout();
        Here.Me = null;
    }

    public static Task<(FB_ERROR_TYPE Error, string? Text)> RequestProfile() =>
        Ask(facebook => facebook.Call(HttpMethod.Get, "/me?" + UserFields), text => Here.Me = Read(text).FirstOrDefault());

    public static Task<(FB_ERROR_TYPE Error, string? Text)> RequestFriends() =>
        Ask(facebook => facebook.Call(HttpMethod.Get, "/me/friends?" + UserFields), text => Here.Friends = Read(text));

    public static Task<(FB_ERROR_TYPE Error, string? Text)> RequestInvitableFriends() =>
        Ask(facebook => facebook.Call(HttpMethod.Get, "/me/invitable_friends?" + UserFields), text => Here.InvitableFriends = Read(text));

    public static Task<(FB_ERROR_TYPE Error, string? Text)> RequestPresents() =>
        Ask(facebook => facebook.Call(HttpMethod.Get, "/me/apprequests"));

    public static Task<(FB_ERROR_TYPE Error, string? Text)> SendAppInvitations(params IReadOnlyList<string> to) =>
        Ask(facebook => facebook.SendAppRequest($"You already play {PlatformContext.AppDisplayName}", to, "", Greeting));

    public static Task<(FB_ERROR_TYPE Error, string? Text)> SendPresent(params IReadOnlyList<string> to) =>
        Ask(facebook => facebook.SendAppRequest("You've got a present!", to, """{"type":"request","item":"Bomb"}""", Greeting));

    /// <summary>Somebody's face, as the bytes of a picture. It is fetched once.</summary>
    public static async Task<byte[]?> GetPicture(FBUser user)
    {
        var pictures = Here.Pictures;
        if (pictures.TryGetValue(user.ID, out var picture)) return picture;
        var (error, bytes) = await WebRequestHelper.GetBytes(user.PictureURL, Patience);
        return error.IsOk ? pictures[user.ID] = bytes! : null;
    }

    private static async Task<(FB_ERROR_TYPE Error, string? Text)> Ask(Func<IFacebook, Task<FacebookAnswer>> ask, Action<string>? take = null)
    {
        if (Facebook is not { IsReachable: true } facebook) return (FB_ERROR_TYPE.NOT_REACHABLE, null);
        if (!facebook.IsLoggedIn) return (FB_ERROR_TYPE.NOT_LOGINED, null);
        var answer = await ask(facebook);
        if (answer.Error is not null) return (FB_ERROR_TYPE.UNKNOWN, answer.Error);
        take?.Invoke(answer.Text);
        return default;
    }

    /// <summary>One user, or the list in "data".</summary>
    private static FBUser[] Read(string text)
    {
        try
        {
            using var answer = JsonDocument.Parse(text);
            return answer.RootElement.TryGetProperty("data", out var list) ? [.. list.EnumerateArray().Select(FBUser.Read)] : [FBUser.Read(answer.RootElement)];
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException)
        {
            Debugger.Assert(false, $"Facebook's answer makes no sense: {error.Message}");
            return [];
        }
    }

    private sealed class State
    {
        public IFacebook? Facebook { get; set; }
        public FBUser? Me { get; set; }
        public IReadOnlyList<FBUser> Friends { get; set; } = [];
        public IReadOnlyList<FBUser> InvitableFriends { get; set; } = [];
        public Dictionary<string, byte[]> Pictures { get; } = [];
    }
}
