using System.Text.Json;
using Tarnwick;

namespace VovUzorudid.Helios;

public static partial class HeliosHelper
{
    private const string CredentialsKey = "HELIOS_LOGIN_INFO";
    private const string DeletedKey = "ACCOUNT_DELETED_BY_HELIOS";

    /// <summary>Comes before all else: whose account was deleted is a new player.</summary>
    public static void CheckAccountDeletion()
    {
        if (Preferences.Current.GetInt(DeletedKey) == 0) return;
        PlayerInfo.Wipe();
    }

    /// <summary>Nobody waits for it.</summary>
    public static void Init() => InitAsync().Forget();

    /// <summary>Opens a session, and makes an account if there is none. Whatever servers do, it ends, and the game goes on meanwhile.</summary>
    public static async Task InitAsync()
    {
        Guarded.Raise(Here.OnBeforeInit);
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
        Guarded.Raise(Here.OnCompleteInit, result.Value, LoggedInType);
    }

    /// <summary>For what needs servers now: if none has answered before, one may meanwhile.</summary>
    /// <returns>Whether they can be asked.</returns>
    public static async Task<bool> RetryInitAsync()
    {
        if (CurrentState == LoginState.Disconnected)
        {
            RetryInitCount++;
            await InitAsync();
        }
        return await WaitReady();
    }

    /// <returns>Null if the account was deleted, and the game goes with it. What others have played on here since its owner has signed out stays.</returns>
    private static async Task<LoginResult?> Connect()
    {
        if (!Secrets.AreOpen) return Fail("the account can't be read now");
        Info = Secrets.Get(CredentialsKey) is { } text ? JsonSerializer.Deserialize<LoginInfo>(text) : null;
        if (Info is null) return await CreateAccount();

        var login = await Backend.Login(new(Info.userId, Info.password));
        if (login?.result == "deleted") return IsOwnerAway && Here.Resolver?.IsPlayedOn == true ? await CreateAccount() : null;
        if (login?.result == NotFound) return await ComeBack();
        if (login is not { result: Success, session.Length: > 0 }) return Fail(login?.reason ?? "no session");
        SessionKey = login.session;
        return IsSocialLoggedIn ? await CheckSocialLogin() : LoginResult.Success;
    }

    /// <summary>The server has lost what it knew of this device, as with a record that was damaged: it comes back by the player's sign-in.</summary>
    private static async Task<LoginResult> ComeBack()
    {
        var result = await CreateAccount(keepsSignIn: true);
        return result == LoginResult.Success && IsSocialLoggedIn ? await CheckSocialLogin() : result;
    }

    private static async Task<LoginResult> CreateAccount(bool keepsSignIn = false)
    {
        var made = await Backend.CreateId();
        if (made is not { result: Success, userId: { } userId, password: { } password, session: { } session }) return Fail(made?.reason ?? "no account");
        Keep(new(userId, password));
        SessionKey = session;
        if (IsSocialLoggedIn && !keepsSignIn) await SocialLogout(SocialLogoutReason.LinkDisconnected); // it led to an account that this device no longer knows
        return LoginResult.Success;
    }

    /// <summary>The player's sign-in may lead to another account since. If he doesn't choose one, the sign-in ends and this account stays.</summary>
    private static async Task<LoginResult> CheckSocialLogin()
    {
        if (GetLoginBridge(LoggedInType) is { } bridge)
        {
            var found = await FindAccount(bridge);
            if (found is null) return LoginResult.Success; // nobody has said that it does
            var result = found.result == Success ? await GoTo(bridge, found, _ => Task.FromResult(true))
                : found is { result: NotFound, reason: null } && await Link(bridge, previousId: "") ? LoginResult.Success // it was lost there
                : LoginResult.VelLoginFail;
            if (result is LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin) return result;
        }
        await SignOut();
        return LoginResult.Success;
    }

    private static async Task EndDeletedGame()
    {
        Remember.Set(DeletedKey, true);
        while (NativeInterface.Alerts is not null && !await ShowAccountDeletedAlert()) await GameLoop.Current.Waits.NextFrame(); // pages come and go meanwhile
        GameLoop.Current.App.Quit();
    }

    private static Task<bool> ShowAccountDeletedAlert() => NativeInterface.ShowAlert(
        "Account deleted", "Your account has been deleted.\nThe game closes now, and starts\nfrom the beginning next time.", "Quit game");

    private static void Keep(LoginInfo info)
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
