using Coppermere.Account;
using VovUzorudid.Helios;
using VovUzorudid.Social;

namespace Custom;

/// <summary>A service with which players can sign in.</summary>
/// <param name="Name">Name that players see.</param>
/// <param name="Icon">Name of the picture of its icon.</param>
public sealed record SignInProvider(LoginBridge.TYPE Type, string Name, string Icon)
{
    public static readonly IReadOnlyList<SignInProvider> All =
    [
        new(LoginBridge.TYPE.FACEBOOK, "Garden Post", "account_b"),
        new(LoginBridge.TYPE.GOOGLE, "Orchard Key", "account_a"),
    ];

    public static SignInProvider Of(LoginBridge.TYPE type) => All.First(service => service.Type == type);

    /// <summary>Registers all sign-in services. Players can sign in afterwards.</summary>
    public static void Open()
    {
        var sheet = new SignInSheet();
        var facebook = new LocalFacebook(sheet, SignInPopup.Portraits.Keys);
        FacebookInitializer.Initialize(facebook);
        HeliosHelper.AddLoginBridge(new FacebookLoginBridge(facebook));
        HeliosHelper.AddLoginBridge(new GoogleLoginBridge(sheet));
    }
}
