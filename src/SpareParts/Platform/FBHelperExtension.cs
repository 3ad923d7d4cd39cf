using System.Text.Json;
using Tarnwick;
using VelModule.Network;

namespace VovUzorudid.Social;

/// <summary>Invites the player's Facebook friends, sends them presents and loads their pictures.</summary>
public static class FBHelperExtension
{
    private const string Greeting = "Hello from the orchard!";
    private const float TimeoutSeconds = 15;

    extension(FBHelper)
    {
        public static bool IsNetworkConnected => FBHelper.Facebook?.IsReachable == true;

        /// <summary>Friends who don't play yet.</summary>
        public static IReadOnlyList<FBUser> InvitableFriends => CurrentState.InvitableFriends;

        /// <summary>Receives Facebook's error message if a request fails.</summary>
        public static Action<string>? OnError
        {
            get => CurrentState.OnError;
            set => CurrentState.OnError = value;
        }

        public static void Logout()
        {
            FBHelper.Facebook?.Logout();
            FBHelper.Me = null;
        }

        public static Task<(FB_ERROR_TYPE Error, string? Text)> RequestInvitableFriends() =>
            Ask(
                facebook => facebook.Call(HttpMethod.Get, "/me/invitable_friends?" + FBHelper.UserFields),
                text => CurrentState.InvitableFriends = FBHelper.GetUsers(text));

        /// <summary>Only tests whether Facebook answers: the presents themselves aren't returned.</summary>
        public static Task<(FB_ERROR_TYPE Error, string? Text)> RequestPresents() => Ask(facebook => facebook.Call(HttpMethod.Get, "/me/apprequests"));

        public static Task<(FB_ERROR_TYPE Error, string? Text)> SendAppInvitations(params IReadOnlyList<string> to) =>
            Ask(facebook => facebook.SendAppRequest($"You already play {PlatformContext.AppDisplayName}", to, "", Greeting));

        public static Task<(FB_ERROR_TYPE Error, string? Text)> SendPresent(params IReadOnlyList<string> to) =>
            Ask(facebook => facebook.SendAppRequest("You've got a present!", to, """{"type":"request","item":"Bomb"}""", Greeting));

        /// <summary>Returns the list in Facebook's response; null if there is none.</summary>
        public static IReadOnlyList<JsonElement>? GetData(FacebookAnswer answer)
        {
            Debugger.Assert(answer.Error is null, "GetData : IGraphResult has error.");
            var data = ReadData(answer.Text);
            Debugger.Assert(data is not null, "GetData : Invaild Format");
            return data;
        }

        /// <summary>Returns a user's picture as bytes; null if it hasn't been loaded yet.</summary>
        public static byte[]? GetPicture(FBUser user) => CurrentState.Pictures.GetValueOrDefault(user.ID);

        public static void CachePicture(FBUser user, byte[] picture) => CurrentState.Pictures[user.ID] = picture;
    }

    private static State CurrentState => GameLoop.Current.GetSingleton<State>();

    /// <summary>Loads a user's picture once and caches it. Null if it can't be loaded.</summary>
    public static async Task<byte[]?> RequestPicture(this FBUser user)
    {
        if (FBHelper.GetPicture(user) is { } known) return known;
        var (error, picture) = await WebRequestHelper.GetBytes(user.PictureURL, TimeoutSeconds);
        if (!error.IsOk || picture is null) return null;
        FBHelper.CachePicture(user, picture);
        return picture;
    }

    private static IReadOnlyList<JsonElement>? ReadData(string text)
    {
        try
        {
            return JsonElement.Parse(text) is { ValueKind: JsonValueKind.Object } answer
                && answer.TryGetProperty("data", out var data)
                && data.ValueKind == JsonValueKind.Array ? [.. data.EnumerateArray()] : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private static async Task<(FB_ERROR_TYPE Error, string? Text)> Ask(Func<IFacebook, Task<FacebookAnswer>> ask, Action<string>? take = null)
    {
        var answer = await FBHelper.Send(ask, take);
        if (answer.Text is { } error) CurrentState.OnError?.Invoke(error);
        return answer;
    }

    private sealed class State
    {
        public IReadOnlyList<FBUser> InvitableFriends { get; set; } = [];
        public Dictionary<string, byte[]> Pictures { get; } = [];
        public Action<string>? OnError { get; set; }
    }
}
