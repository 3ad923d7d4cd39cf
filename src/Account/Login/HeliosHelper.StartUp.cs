using System.Text.Json;
using Tarnwick;

namespace VovUzorudid.Helios;

public static partial class HeliosHelper
{
    private const string CredentialsKey = "HELIOS_LOGIN_INFO";
    private const string DeletedKey = "ACCOUNT_DELETED_BY_HELIOS";

    /// <summary>The account was deleted on another device. The game has to quit, and the next start begins a new one.</summary>
    public static bool IsAccountDeleted => Preferences.Current.GetInt(DeletedKey) != 0;

    /// <summary>Wipes the player's data if the account was deleted. Has to run before anything else reads this data.</summary>
    public static void CheckAccountDeletion()
    {
        if (IsAccountDeleted) PlayerInfo.DeleteOwnData();
    }

    public static void Init() => InitAsync().Forget();

    /// <summary>Opens a login session. Creates an account if there is none. Always ends, even if no server answers.</summary>
    public static async Task InitAsync()
    {
        Guarded.Raise(Current.OnBeforeInit);
        CurrentState = LoginState.TryConnect;
        LoginResult? result = LoginResult.VelLoginFail;
        await Guarded.Call(nameof(HeliosHelper), async _ => result = await Connect());
        if (result is null)
        {
            await EndDeletedGame();
            return;
        }
        if (CurrentState == LoginState.SessionExpired) result = LoginResult.VelLoginFail;
        else CurrentState = result == LoginResult.VelLoginFail ? LoginState.Disconnected : LoginState.Connected;
        if (Info is { } known) Help.SetCustomMetaData(result == LoginResult.VelLoginFail ? "helios_fail_user_id" : "helios_user_id", known.userId);
        IsInitFinished = true;
        Guarded.Raise(Current.OnCompleteInit, result.Value, LoggedInType);
    }

    /// <summary>Tries to log in again if the last attempt has failed, and waits for the result.</summary>
    /// <returns>Whether the servers can be called.</returns>
    public static async Task<bool> RetryInitAsync()
    {
        if (CurrentState == LoginState.Disconnected)
        {
            RetryInitCount++;
            await InitAsync();
        }
        return await WaitReady();
    }

    /// <returns>
    /// Result of the login. Null if the account was deleted, and its game on this device has to be deleted, too. The game is kept, with a
    /// new account, if others have continued it since the owner signed out.
    /// </returns>
    private static async Task<LoginResult?> Connect()
    {
        if (!Secrets.IsKeyAvailable) return Fail("the account can't be read now");
        Info = Secrets.Get(CredentialsKey) is { } text ? JsonSerializer.Deserialize<LoginInfo>(text) : null;
        if (Info is null) return await CreateAccount();

        var login = await Backend.Login(new(Info.userId, Info.password));
        if (login?.result == "deleted") return IsOwnerAway && Current.Resolver?.WasPlayedByOthers == true ? await CreateAccount() : null;
        if (login?.result == NotFound) return await RecoverAccount();
        if (login is not { result: Success, session.Length: > 0 }) return Fail(login?.reason ?? "no session");
        SessionKey = login.session;
        return IsSocialLoggedIn ? await CheckSocialLogin() : LoginResult.Success;
    }

    /// <summary>Creates a new account, because the server no longer knows this device's login. A signed-in player can return to the linked account.</summary>
    private static async Task<LoginResult> RecoverAccount()
    {
        var result = await CreateAccount(keepsSignIn: true);
        return result == LoginResult.Success && IsSocialLoggedIn ? await CheckSocialLogin() : result;
    }

    private static async Task<LoginResult> CreateAccount(bool keepsSignIn = false)
    {
        var response = await Backend.CreateId();
        if (response is not { result: Success, userId: { } userId, password: { } password, session: { } session })
            return Fail(response?.reason ?? "no account");
        StoreCredentials(new(userId, password));
        SessionKey = session;
        if (IsSocialLoggedIn && !keepsSignIn) await SocialLogout(SocialLogoutReason.LinkDisconnected); // the sign-in is linked to the old account
        return LoginResult.Success;
    }

    /// <summary>Signs the player out if the sign-in was unlinked, or if it is linked to another account and choosing between the two accounts fails.</summary>
    private static async Task<LoginResult> CheckSocialLogin()
    {
        if (GetLoginBridge(LoggedInType) is { } bridge)
        {
            var answer = await FindAccount(bridge);
            if (answer is null) return LoginResult.Success; // if the server doesn't answer, the player stays signed in
            var result = LoginResult.VelLoginFail;
            if (answer.result == Success) result = await UseLinkedAccount(bridge, answer, _ => Task.FromResult(true));
            else if (answer is { result: NotFound, reason: null } && await Link(bridge, previousId: ""))
                result = LoginResult.Success; // the server had lost the link to this account, and has stored it again
            if (result is LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin) return result;
        }
        await SignOut();
        return LoginResult.Success;
    }

    private static async Task EndDeletedGame()
    {
        PreferenceSaver.Set(DeletedKey, true);
        // Shows the alert again if a page change has closed it before the player answered.
        while (NativeInterface.Alerts is not null && !await ShowAccountDeletedAlert()) await GameLoop.Current.Waits.NextFrame();
        GameLoop.Current.App.Quit();
    }

    private static Task<bool> ShowAccountDeletedAlert() => NativeInterface.ShowAlert(
        "Account deleted", "Your account has been deleted.\nThe game closes now, and starts\nfrom the beginning next time.", "Quit game");

    private static void StoreCredentials(LoginInfo info)
    {
        Info = info;
        Help.SetCustomMetaData("helios_user_id", info.userId);
        Secrets.Set(CredentialsKey, JsonSerializer.Serialize(info));
    }

    private static LoginResult Fail(string reason)
    {
        Debugger.Verbose($"Helios Init Fail. type : {LoggedInType} / reason : {reason} / tried again : {RetryInitCount}");
        return LoginResult.VelLoginFail;
    }
}
