using Utility;
using VovUzorudid.Social;

namespace Tarnwick.SocialAPI;

/// <summary>Posts to Facebook for the player. All methods return false if the player refuses or Facebook fails.</summary>
public static partial class Boaster
{
    private const string PublishPermission = "publish_actions";

    private static State CurrentState => GameLoop.Current.GetSingleton<State>();

    /// <summary>Logs the player in and asks for permission to post. Asks each time until the player has agreed once.</summary>
    public static async Task<bool> FacebookReadyToPublish()
    {
        if (CurrentState.IsReady) return true;
        if (FBHelper.Facebook is not { IsReachable: true } facebook) return false;
        if (!facebook.IsLoggedIn) await facebook.Login(PublishPermission);
        if (!facebook.IsLoggedIn) return false;
        if (!await MayPublish(facebook))
        {
            await facebook.Call(HttpMethod.Delete, "/me/permissions"); // otherwise Facebook doesn't ask the player again
            await facebook.Login(PublishPermission);
        }
        return CurrentState.IsReady = await MayPublish(facebook);
    }

    public static async Task<bool> FacebookPost(string message, string pictureUrl)
    {
        if (!await FacebookReadyToPublish()) return false;
        var answer = await Finish(() => FBHelper.Facebook!.ShareFeed(message, pictureUrl));
        return answer.Error is null && SerializeHelper.Deserialize<Shared>(answer.Text) is { cancelled: false };
    }

    /// <param name="image">PNG file.</param>
    public static Task<bool> FacebookPostImage(byte[] image, string message) => Post("me/photos", new() { ["image"] = image, ["message"] = message });

    public static Task<bool> FacebookLikePage(string url) => Post("/me/og.likes", new() { ["object"] = url });

    private static async Task<bool> MayPublish(IFacebook facebook)
    {
        var answer = await facebook.Call(HttpMethod.Get, "/me/permissions");
        return answer.Error is null && SerializeHelper.Deserialize<Permissions>(answer.Text)?.data?.Any(given => given.permission == PublishPermission) == true;
    }

    private static async Task<bool> Post(string path, Dictionary<string, object> form) =>
        await FacebookReadyToPublish() && (await Finish(() => FBHelper.Facebook!.Call(HttpMethod.Post, path, form))).Error is null;

    private sealed record Shared(bool cancelled);

    private sealed record Permissions(IReadOnlyList<Permission>? data);

    private sealed record Permission(string? permission);

    private sealed class State
    {
        public bool IsReady { get; set; }

        /// <summary>Result of the current post.</summary>
        public TaskCompletionSource<FacebookAnswer> Answer { get; set; } = new();
    }
}
