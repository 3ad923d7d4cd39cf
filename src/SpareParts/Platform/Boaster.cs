using Utility;
using VovUzorudid.Social;

namespace Tarnwick.SocialAPI;

/// <summary>Lets the player show off on Facebook. What he refuses, or Facebook can't do, is answered with false.</summary>
public static partial class Boaster
{
    private const string PublishPermission = "publish_actions";

    private static State Here => GameLoop.Current.The<State>();

    /// <summary>The player is logged in, and lets the game publish something. He is asked until he has said yes once.</summary>
    public static async Task<bool> FacebookReadyToPublish()
    {
        if (Here.IsReady) return true;
        if (FBHelper.Facebook is not { IsReachable: true } facebook) return false;
        if (!facebook.IsLoggedIn) await facebook.Login(PublishPermission);
        if (!facebook.IsLoggedIn) return false;
        if (!await MayPublish(facebook))
        {
            await facebook.Call(HttpMethod.Delete, "/me/permissions"); // Facebook asks nobody twice for the same
            await facebook.Login(PublishPermission);
        }
        return Here.IsReady = await MayPublish(facebook);
    }

    /// <summary>News of the player, with a picture.</summary>
    public static async Task<bool> FacebookPost(string message, string pictureUrl)
    {
        if (!await FacebookReadyToPublish()) return false;
        var answer = await Finish(FBHelper.Facebook!.ShareFeed(message, pictureUrl));
        return answer.Error is null && SerializeHelper.Deserialize<Shared>(answer.Text) is { cancelled: false };
    }

    /// <param name="image">A PNG file.</param>
    /// <param name="message">Beside it.</param>
    public static Task<bool> FacebookPostImage(byte[] image, string message) => Post("me/photos", new() { ["image"] = image, ["message"] = message });

    /// <param name="url">Of the page.</param>
    public static Task<bool> FacebookLikePage(string url) => Post("/me/og.likes", new() { ["object"] = url });

    private static async Task<bool> MayPublish(IFacebook facebook)
    {
        var answer = await facebook.Call(HttpMethod.Get, "/me/permissions");
        return answer.Error is null && SerializeHelper.Deserialize<Permissions>(answer.Text)?.data?.Any(given => given.permission == PublishPermission) == true;
    }

    private static async Task<bool> Post(string path, Dictionary<string, object> form) =>
        await FacebookReadyToPublish() && (await Finish(FBHelper.Facebook!.Call(HttpMethod.Post, path, form))).Error is null;

    private sealed record Shared(bool cancelled);

    private sealed record Permissions(IReadOnlyList<Permission>? data);

    private sealed record Permission(string? permission);

    private sealed class State
    {
        public bool IsReady { get; set; }

        /// <summary>Of what the player publishes just now.</summary>
        public TaskCompletionSource<FacebookAnswer> Answer { get; set; } = new();
    }
}
