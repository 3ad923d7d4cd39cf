using VelModule.Thornback;
using VovUzorudid.Social;

namespace VovUzorudid.Helios;

[SendInterface(typeof(LoginBridge), order: 0)]
public sealed class FacebookLoginBridge(IFacebook facebook) : LoginBridge(TYPE.FACEBOOK, "FB_LB_INFO")
{
    private const float AnswerTimeout = 3; // seconds to wait for Facebook's answer after the player has returned to the game

    public override bool IsReady => facebook.IsReachable;

    public override void Logout()
    {
        base.Logout();
        facebook.Logout();
    }

    public override async Task<IReadOnlyList<string>> GetFriends() =>
        (await FBHelper.RequestFriends()).Error == FB_ERROR_TYPE.NONE ? [.. FBHelper.Friends.Select(friend => friend.Name)] : [];

    protected override async Task<SocialIdentity?> RequestIdentity()
    {
        var login = facebook.Login("public_profile", "email");
        if (facebook.LeavesGame && !await WaitForAnswer(login)) return null;
        if ((await login).Error is { } error) throw new IOException(error);
        if (!facebook.IsLoggedIn) return null;
        var (fault, text) = await FBHelper.RequestProfile();
        return fault == FB_ERROR_TYPE.NONE
            ? new(facebook.UserId, FBHelper.Me?.Name ?? "", facebook.AccessToken, FBHelper.Me?.PictureURL)
            : throw new IOException($"{fault} {text}");
    }

    /// <summary>Waits for Facebook's answer. Returns false if none arrives soon after the player has returned to the game.</summary>
    private static async Task<bool> WaitForAnswer(Task login)
    {
        var app = GameLoop.Current.App;
        var waits = GameLoop.Current.Waits;
        var hasReturned = false;
        app.Resumed += OnResumed;
        await waits.Until(() => login.IsCompleted || hasReturned);
        app.Resumed -= OnResumed;
        return await Task.WhenAny(login, waits.RealSeconds(AnswerTimeout)) == login;

        void OnResumed() => hasReturned = true;
    }
}
