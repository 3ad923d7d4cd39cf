using Coppermere.Account;
using VovUzorudid.Helios;
using VovUzorudid.Social;

namespace Custom;

/// <summary>A service with which players can sign in, as they see it.</summary>
/// <param name="Type">The type of the service.</param>
/// <param name="Name">What they call it.</param>
/// <param name="Sign">The name of its picture.</param>
public sealed record SignInWay(LoginBridge.TYPE Type, string Name, string Sign)
{
    public static readonly IReadOnlyList<SignInWay> All =
    [
        new(LoginBridge.TYPE.FACEBOOK, "Garden Post", "account_b"),
        new(LoginBridge.TYPE.GOOGLE, "Orchard Key", "account_a"),
    ];

    public static SignInWay Of(LoginBridge.TYPE type) => All.First(way => way.Type == type);

    /// <summary>From then on players can sign in with all of them.</summary>
    public static void Open()
    {
        var sheet = new SignInSheet();
        var facebook = new LocalFacebook(sheet, SignInPopup.Portraits.Keys);
        FacebookInitializer.Initialize(facebook);
        HeliosHelper.AddLoginBridge(new FacebookLoginBridge(facebook));
        HeliosHelper.AddLoginBridge(new GoogleLoginBridge(sheet));
    }
}
