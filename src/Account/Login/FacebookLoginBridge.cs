using VelModule.Thornback;
using VovUzorudid.Social;

namespace VovUzorudid.Helios;

/// <param name="facebook">Its library, or what stands in for it.</param>
[SendInterface(typeof(LoginBridge), order: 0)]
public sealed class FacebookLoginBridge(IFacebook facebook) : LoginBridge(TYPE.FACEBOOK, "FB_LB_INFO")
{
    public override bool IsReady => facebook.IsReachable;

    public override void Logout()
    {
        base.Logout();
        facebook.Logout();
    }

    public override async Task<IReadOnlyList<string>> GetFriends()
    {
        await FBHelper.RequestFriends();
        return [.. FBHelper.Friends.Select(friend => friend.Name)];
    }

    protected override async Task<SocialIdentity?> Ask()
    {
        await facebook.Login("public_profile", "email");
        if (!facebook.IsLoggedIn || (await FBHelper.RequestProfile()).Error != FB_ERROR_TYPE.NONE) return null;
        return new(facebook.UserId, FBHelper.Me?.Name ?? "", facebook.AccessToken);
    }
}
