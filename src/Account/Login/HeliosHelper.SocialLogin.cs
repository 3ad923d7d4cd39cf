using VelModule.Thornback;

namespace VovUzorudid.Helios;

public static partial class HeliosHelper
{
    private const float ServicePatience = 5; // seconds to wait for a social service to get ready
    private const int ResolverTries = 15; // one per second

    /// <summary>Registers a resolver. The one with the lowest order is used; among equals, the first.</summary>
    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.AfterAssembliesLoaded)]
    public static void SetDuplicateLoginResolver(IDuplicateLoginResolver resolver)
    {
        if (Here.Resolver is null || resolver.ExecuteOrder < Here.Resolver.ExecuteOrder) Here.Resolver = resolver;
    }

    /// <summary>Signs the player in and links the sign-in to this account. If it has another account already, the player chooses.</summary>
    /// <param name="isWanted">Called with a session of the linked account, or null if there is none. Returning false cancels the sign-in.</param>
    public static async Task<LoginResult> SocialLogin(LoginBridge.TYPE type, Func<string?, Task<bool>>? isWanted = null)
    {
        var result = LoginResult.VelLoginFail;
        await Guarded.Call(nameof(SocialLogin), async _ => result = await SignIn(type, isWanted ?? (_ => Task.FromResult(true))));
        if (result is LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin) LoggedInType = type;
        Guarded.Raise(Here.OnCompleteSocialLogin, result, type);
        return result;
    }

    /// <summary>Signs the player out. The account stays, and signing in again leads back to it.</summary>
    public static async Task SocialLogout(SocialLogoutReason reason = SocialLogoutReason.UserSelect)
    {
        Debugger.Verbose($"HeliosHelper :: SocialLogout : {reason}");
        var player = reason == SocialLogoutReason.UserSelect && GetLoginBridge(LoggedInType) is { } bridge ? IdentityOf(bridge) : null;
        await SignOut();
        if (player is not null) Secrets.Set(SignedOutPlayerKey, player);
        Guarded.Raise(Here.OnCompleteSocialLogout);
    }

    private static async Task<LoginResult> SignIn(LoginBridge.TYPE type, Func<string?, Task<bool>> isWanted)
    {
        if (GetLoginBridge(type) is not { } bridge || !IsCurrentPlatformSupported(type)) return LoginResult.NotSupportedSocial;
        if (!await RetryInitAsync()) return LoginResult.VelLoginFail;
        var (isSignedIn, fault) = await TryLogin(bridge);
        if (!isSignedIn) return fault is null ? LoginResult.NativeLoginFail : LoginResult.VelLoginFail;
        var answer = await FindAccount(bridge);
        if (answer?.result == NotFound)
        {
            if (!await isWanted(null)) return LoginResult.NativeLoginFail;
            if (!IsOwnerAway) return await Link(bridge, previousId: "") ? LoginResult.Success : LoginResult.VelLoginFail;
            answer = await CreateLinkedAccount(bridge);
        }
        return answer?.result == Success ? await UseLinkedAccount(bridge, answer, isWanted) : LoginResult.VelLoginFail;
    }

    /// <returns>Whether the player is signed in. If not, the service's error, or null if the player cancelled.</returns>
    private static async Task<(bool IsSignedIn, string? Fault)> TryLogin(LoginBridge bridge)
    {
        try
        {
            return (await bridge.Login(), null);
        }
        catch (IOException error)
        {
            Debugger.Info($"{bridge.Type} signs nobody in: {error.Message}");
            return (false, error.Message);
        }
    }

    /// <summary>Unlinks the player's sign-in from its account. The next sign-in gets a new account.</summary>
    public static async Task<bool> DisconnectSocialLogin()
    {
        if (GetLoginBridge(LoggedInType) is not { } bridge || !await RetryInitAsync() || !(await TryLogin(bridge)).IsSignedIn) return false;
        if (await Backend.UnlinkSocialId(SessionKey, new(bridge.Type.ToString(), bridge.UniqueId), bridge.GetAccessToken()) is not { result: Success })
            return false;
        await CreateAccount(); // the old account may still be in use on other devices
        if (IsSocialLoggedIn) await SocialLogout(SocialLogoutReason.LinkDisconnected);
        return true;
    }

    /// <summary>Returns the names of the player's friends who also play. Empty if the player is signed out or the service doesn't answer.</summary>
    public static async Task<IReadOnlyList<string>> GetFriends()
    {
        IReadOnlyList<string> friends = [];
        if (GetLoginBridge(LoggedInType) is { } bridge) await Guarded.Call(bridge, async _ => friends = await bridge.GetFriends());
        return friends;
    }

    /// <summary>Signs out of all services, so that another player can sign in next.</summary>
    private static async Task SignOut()
    {
        foreach (var bridge in Here.LoginBridges.Values)
        {
            if (!bridge.IsReady) await GameLoop.Current.Waits.Until(() => bridge.IsReady, ServicePatience);
            bridge.Logout();
        }
        LoggedInType = LoginBridge.TYPE.NONE;
    }

    private static string IdentityOf(LoginBridge bridge) => $"{bridge.Type} {bridge.UniqueId}";

    private static Task<GetSocialIdResponse?> FindAccount(LoginBridge bridge) =>
        Backend.GetSocialId(SessionKey, new(bridge.Type.ToString(), bridge.UniqueId), bridge.GetAccessToken());

    /// <summary>Creates an account for a player who has none yet, because the account on this device belongs to somebody else.</summary>
    private static async Task<GetSocialIdResponse?> CreateLinkedAccount(LoginBridge bridge) =>
        await Backend.CreateId() is { result: Success, userId: { } userId, password: { } password, session: { } session } && await Link(bridge, "", session)
            ? new(Success, null, userId, password)
            : null;

    /// <summary>Links the sign-in to this device's account. Marks the account as owned first, because the server's answer may get lost.</summary>
    private static Task<bool> Link(LoginBridge bridge, string previousId)
    {
        PreferenceSaver.Set(HasOwnerKey, true);
        Preferences.Current.Flush();
        return Link(bridge, previousId, SessionKey);
    }

    private static async Task<bool> Link(LoginBridge bridge, string previousId, string session) =>
        await Backend.LinkSocialId(session, new(bridge.Type.ToString(), bridge.UniqueId, previousId), bridge.GetAccessToken()) is { result: Success };

    /// <summary>Switches to the account that the sign-in is linked to. If this device has another one, the player chooses between them.</summary>
    private static async Task<LoginResult> UseLinkedAccount(LoginBridge bridge, GetSocialIdResponse linked, Func<string?, Task<bool>> isWanted)
    {
        if (linked.userId == UserId) return await isWanted(SessionKey) ? LoginResult.Success : LoginResult.NativeLoginFail;
        if (linked is not { userId.Length: > 0, password.Length: > 0 }) return LoginResult.VelLoginFail;
        if (await Backend.Login(new(linked.userId, linked.password)) is not { result: Success, session.Length: > 0 } login) return LoginResult.VelLoginFail;
        if (!await isWanted(login.session)) return LoginResult.NativeLoginFail;

        CurrentState = LoginState.DuplicateLogin;
        var (isResolved, choice) = (false, ResolveDuplicateLoginResult.Error);
        await Guarded.Call(
            nameof(ResolveDuplicateLogin),
            async _ => (isResolved, choice) = await ResolveDuplicateLogin(bridge, new(linked.userId, linked.password), login.session));
        if (CurrentState == LoginState.DuplicateLogin) CurrentState = LoginState.Connected;
        Guarded.Raise(Here.OnCompleteResolveDuplicateLogin, isResolved, choice);
        return isResolved ? LoginResult.SuccessWithResolveDuplicateLogin
            : choice == ResolveDuplicateLoginResult.None ? LoginResult.NativeLoginFail
            : LoginResult.VelLoginFail;
    }

    private static async Task<(bool IsResolved, ResolveDuplicateLoginResult Choice)> ResolveDuplicateLogin(
        LoginBridge bridge, LoginInfo server, string serverSessionKey)
    {
        if (Here.Resolver is not { } resolver || !await WaitUntilReadyToResolveDuplicateLogin(resolver)) return (false, ResolveDuplicateLoginResult.Error);
        var choice = await resolver.Execute(Info!.userId, SessionKey, server.userId, serverSessionKey);
        return choice switch
        {
            ResolveDuplicateLoginResult.SelectClient when !await Link(bridge, previousId: server.userId) => (false, ResolveDuplicateLoginResult.Error),
            ResolveDuplicateLoginResult.SelectServer => (await SwitchToServerAccount(bridge, server, serverSessionKey, resolver), choice),
            _ => (await resolver.ProcessAfterResolve(choice), choice),
        };
    }

    private static async Task<bool> WaitUntilReadyToResolveDuplicateLogin(IDuplicateLoginResolver resolver)
    {
        for (var tries = 0; !resolver.IsReadyToResolve; tries++)
        {
            if (tries == ResolverTries) return false;
            await GameLoop.Current.Waits.Seconds(1);
        }
        return true;
    }

    /// <summary>Switches this device to the server's account. Switches back if the player's saved game can't be brought along.</summary>
    private static async Task<bool> SwitchToServerAccount(LoginBridge bridge, LoginInfo server, string serverSessionKey, IDuplicateLoginResolver resolver)
    {
        if ((await FindAccount(bridge))?.userId != server.userId) return false; // the sign-in was linked to a third account in the meantime
        var client = (Info, SessionKey);
        var isSwitched = false;
        (Info, SessionKey) = (server, serverSessionKey);
        try
        {
            isSwitched = await resolver.ProcessAfterResolve(ResolveDuplicateLoginResult.SelectServer);
            if (isSwitched) StoreCredentials(server);
            return isSwitched;
        }
        finally
        {
            if (!isSwitched) (Info, SessionKey) = client;
        }
    }
}
