using Coppermere.Account;
using VovUzorudid.Helios;

namespace Custom;

/// <summary>Stands in for the services' own pages: whoever the player says he is, he is.</summary>
public sealed class SignInSheet : ISignInSheet
{
    public async Task<SocialIdentity?> Ask(LoginBridge.TYPE service) =>
        await SignInPopup.Kind.Show(SignInWay.Of(service)) is { } name ? new(name, name, SocialToken.For(service.ToString(), name)) : null;
}
