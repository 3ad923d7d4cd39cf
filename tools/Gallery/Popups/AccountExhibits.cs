using System.Text.Json;
using Coppermere.Storage;
using Custom;
using VelModule.Network;
using VovUzorudid.Helios;

namespace Coppermere.Gallery.Popups;

/// <summary>What players see of their account.</summary>
internal static class AccountExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(SettingPopup.Kind, "a guest with an account", null, "guest", () => Remember(null)),
        PopupExhibits.Open(SettingPopup.Kind, "somebody who is signed in", null, "signed in", () => Remember(SignInWay.All[1])),
        PopupExhibits.Open(SaveYourProgressPopup.Kind, "the ways to sign in", null),
        PopupExhibits.Open(SignInPopup.Kind, "who can sign in", SignInWay.All[0]),
    ];

    /// <summary>An earlier start has brought an account; no server answers now.</summary>
    private static void Remember(SignInWay? way)
    {
        LocalServers.Add("account", (_, _) => LocalServers.Text(""));
        SignInWay.Open();
        Secrets.Set("HELIOS_LOGIN_INFO", """{"userId":"4821-7730-5519","password":"none"}""");
        if (way is not null)
        {
            Preferences.Current.SetInt("LH_LOGGEDIN_TYPE", (int)way.Type);
            Secrets.Set(way.Key, JsonSerializer.Serialize(new SocialIdentity("Kim", "Kim", "none")));
        }
        HeliosHelper.InitAsync().Forget();
    }
}
