using VelModule.Thornback;

namespace VovUzorudid.Helios;

[SendInterface(typeof(LoginBridge), order: 0)]
public sealed class GoogleLoginBridge(ISignInSheet sheet) : LoginBridge(TYPE.GOOGLE, "GO_LB_INFO")
{
    public override void Logout()
    {
        base.Logout();
        sheet.SignOut();
    }

    protected override Task<SocialIdentity?> RequestIdentity() => sheet.SignIn(Type);
}
