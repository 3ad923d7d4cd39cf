using System.Text.Json;
using Coppermere.Gallery.Map;
using Coppermere.Player;
using Coppermere.Stage;
using Coppermere.Storage;
using Custom;
using VelModule.Network;
using VovUzorudid.Helios;
using VovUzorudid.Mirrorleaf;
using VovUzorudid.Store;

namespace Coppermere.Gallery.Popups;

internal static class AccountExhibits
{
    public static IEnumerable<Exhibit> All =>
    [
        PopupExhibits.Open(SettingPopup.Kind, "a guest with an account", "guest", () => SetUpAccount(isSignedIn: false)),
        PopupExhibits.Open(SettingPopup.Kind, "a player who is signed in", "signed-in", () => SetUpAccount(isSignedIn: true)),
        PopupExhibits.Open(Notices.SignOut.Kind, "with a link to separate a shared account",
            Notices.SignOut with { ExtraButton = ("Unlink", () => { }) }, "unlink"),
        PopupExhibits.Open(Notices.TryAgain.Kind, "names the service that has failed", Notices.TryAgainWith(SignInProvider.All[0].Name), "service"),
        PopupExhibits.Open(SaveYourProgressPopup.Kind, "the ways to sign in"),
        PopupExhibits.Open(SaveYourProgressPopup.Kind, "the player's game can be saved only on this computer", "local-only",
            () => CloudSave.IsLocalOnly = true),
        PopupExhibits.Open(SaveYourProgressPopup.RestoreKind, "for players who have a game on another computer"),
        PopupExhibits.Open(SignInPopup.Kind, "the accounts that can sign in", SignInProvider.All[0]),
        PopupExhibits.OpenWith(SyncDataSelectPopup.Kind, "two saved games of one player are in conflict", MakeTwoGames),
        PopupExhibits.OpenWith(SyncDataSelectPopup.Kind, "the player has to choose",
            () => MakeTwoGames() with { LoginWhen = LoginWhen.OnBooting }, "on-booting"),
        new("map/new-computer", "the first start: the player may have a game on another computer",
            world => MapExhibits.Open(world, 1, before: SetUpGuest), Seconds: 3),
    ];

    private static void SetUpGuest()
    {
        LocalServers.Add("account", (_, _) =>
            LocalServers.Text("""{ "result": "success", "userId": "4821-7730-5519", "password": "none", "session": "open" }"""));
        SignInProvider.Open();
        HeliosHelper.Init();
    }

    /// <summary>Sets up a player who already has an account. The account server sends only empty answers.</summary>
    private static void SetUpAccount(bool isSignedIn)
    {
        LocalServers.Add("account", (_, _) => LocalServers.Text(""));
        SignInProvider.Open();
        Secrets.Set("HELIOS_LOGIN_INFO", """{"userId":"4821-7730-5519","password":"none"}""");
        if (isSignedIn)
        {
            Preferences.Current.SetInt("LH_LOGGEDIN_TYPE", (int)LoginBridge.TYPE.GOOGLE);
            Secrets.Set("GO_LB_INFO", JsonSerializer.Serialize(new SocialIdentity("Kim", "Kim", "none")));
        }
        HeliosHelper.Init();
    }

    private static SyncDataSelectPopup.Param MakeTwoGames()
    {
        var clock = World.Current.GetSingleton<DeviceClock>();
        clock.TimeDiff = -3 * 24 * 60 * 60;
        var remote = Play(until: 20, coins: 3_120);
        clock.TimeDiff = 0;
        return new(Play(until: 23, coins: 670), remote);
    }

    private static GameSnapshot Play(int until, int coins)
    {
        for (var level = PlayerInfo.HighestClearedLevelIndex + 1; level <= until; level++) StarCount.Set(level, 1 + level % 3);
        PlayerInfo.Clear(until);
        Wallet.Gain("coin", coins, "gallery");
        return MirrorleafHelper.ClientGame;
    }
}
