using VelModule.Thornback;

namespace VovUzorudid.Helios;

/// <param name="sheet">Asks the player to sign in.</param>
[SendInterface(typeof(LoginBridge), order: 0)]
public sealed class GoogleLoginBridge(ISignInSheet sheet) : LoginBridge(TYPE.GOOGLE, "GO_LB_INFO")
{
    public override void Logout()
    {
        base.Logout();
        sheet.SignOut();
    }

    protected override Task<SocialIdentity?> Ask() => sheet.Ask(Type);
}
