using Coppermere.Account;
using VovUzorudid.Helios;

namespace Custom;

/// <summary>Simulates the sign-in pages of the services: the player only chooses a name.</summary>
public sealed class SignInSheet : ISignInSheet
{
    public async Task<SocialIdentity?> SignIn(LoginBridge.TYPE service) =>
        await SignInPopup.Kind.Show(SignInProvider.Of(service)) is { } name ? new(name, name, SocialToken.For(service.ToString(), name)) : null;
}
