using VelModule.Thornback;

namespace VovUzorudid.Helios;

public static partial class HeliosHelper
{
    private const float ServiceTimeout = 5; // seconds to wait until a social service is ready
    private const int ResolverTries = 15; // seconds to wait until the resolver is ready to choose between two accounts

    /// <summary>Registers an object that chooses between two accounts. The one with the lowest order is used; with equal orders, the first.</summary>
    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.AfterAssembliesLoaded)]
    public static void SetDuplicateLoginResolver(IDuplicateLoginResolver resolver)
    {
        if (Current.Resolver is null || resolver.ExecuteOrder < Current.Resolver.ExecuteOrder) Current.Resolver = resolver;
    }

    /// <summary>Signs in to the account that is linked to the player's social identity. If there is none, links this device's account or a new one.</summary>
    /// <param name="confirm">Called with a session key of the linked account, or null if there is none. Returning false cancels the sign-in.</param>
    public static async Task<LoginResult> SocialLogin(LoginBridge.TYPE type, Func<string?, Task<bool>>? confirm = null)
    {
        var result = LoginResult.VelLoginFail;
        await Guarded.Call(nameof(SocialLogin), async _ => result = await SignIn(type, confirm ?? (_ => Task.FromResult(true))));
        if (result is LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin) LoggedInType = type;
        Guarded.Raise(Current.OnCompleteSocialLogin, result, type);
        return result;
    }

    /// <summary>Signs the player out. The account stays, and signing in again leads back to it.</summary>
    public static async Task SocialLogout(SocialLogoutReason reason = SocialLogoutReason.UserSelect)
    {
        Debugger.Verbose($"HeliosHelper :: SocialLogout : {reason}");
        var player = reason == SocialLogoutReason.UserSelect && GetLoginBridge(LoggedInType) is { } bridge ? IdentityOf(bridge) : null;
        await SignOut();
        if (player is not null) Secrets.Set(SignedOutPlayerKey, player);
        Guarded.Raise(Current.OnCompleteSocialLogout);
    }

    private static async Task<LoginResult> SignIn(LoginBridge.TYPE type, Func<string?, Task<bool>> confirm)
    {
        if (GetLoginBridge(type) is not { } bridge || !IsCurrentPlatformSupported(type)) return LoginResult.NotSupportedSocial;
        if (!await RetryInitAsync()) return LoginResult.VelLoginFail;
        var (isSignedIn, fault) = await TryLogin(bridge);
        if (!isSignedIn) return fault is null ? LoginResult.NativeLoginFail : LoginResult.VelLoginFail;
        var answer = await FindAccount(bridge);
        if (answer?.result == NotFound)
        {
            if (!await confirm(null)) return LoginResult.NativeLoginFail;
            if (!IsOwnerAway) return await Link(bridge, previousId: "") ? LoginResult.Success : LoginResult.VelLoginFail;
            answer = await CreateLinkedAccount(bridge);
        }
        return answer?.result == Success ? await UseLinkedAccount(bridge, answer, confirm) : LoginResult.VelLoginFail;
    }

    /// <returns>Whether the player is signed in. If not, the service's error, or null if the player canceled.</returns>
    private static async Task<(bool IsSignedIn, string? Fault)> TryLogin(LoginBridge bridge)
    {
        try
        {
            return (await bridge.Login(), null);
        }
        catch (IOException error)
        {
            Debugger.Info($"Cannot sign in with {bridge.Type}: {error.Message}");
            return (false, error.Message);
        }
    }

    /// <summary>Unlinks the player's social sign-in from its account. The next sign-in gets a new account.</summary>
    public static async Task<bool> DisconnectSocialLogin()
    {
        if (GetLoginBridge(LoggedInType) is not { } bridge || !await RetryInitAsync() || !(await TryLogin(bridge)).IsSignedIn) return false;
        if (await Backend.UnlinkSocialId(SessionKey, new(bridge.Type.ToString(), bridge.UniqueId), bridge.GetAccessToken()) is not { result: Success })
            return false;
        await CreateAccount(); // this device needs a new account, because other devices may still use the old one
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
        foreach (var bridge in Current.LoginBridges.Values)
        {
            if (!bridge.IsReady) await GameLoop.Current.Waits.Until(() => bridge.IsReady, ServiceTimeout);
            bridge.Logout();
        }
        LoggedInType = LoginBridge.TYPE.NONE;
    }

    private static string IdentityOf(LoginBridge bridge) => $"{bridge.Type} {bridge.UniqueId}";

    private static Task<GetSocialIdResponse?> FindAccount(LoginBridge bridge) =>
        Backend.GetSocialId(SessionKey, new(bridge.Type.ToString(), bridge.UniqueId), bridge.GetAccessToken());

    /// <summary>Creates an account for a player who has none yet, because this device's account belongs to another player.</summary>
    private static async Task<GetSocialIdResponse?> CreateLinkedAccount(LoginBridge bridge) =>
        await Backend.CreateId() is { result: Success, userId: { } userId, password: { } password, session: { } session } && await Link(bridge, "", session)
            ? new(Success, null, userId, password)
            : null;

    /// <summary>Links the sign-in to this device's account. Marks the account as owned first, because the server's response may get lost.</summary>
    private static Task<bool> Link(LoginBridge bridge, string previousId)
    {
        PreferenceSaver.Set(HasOwnerKey, true);
        Preferences.Current.Flush();
        return Link(bridge, previousId, SessionKey);
    }

    private static async Task<bool> Link(LoginBridge bridge, string previousId, string session) =>
        await Backend.LinkSocialId(session, new(bridge.Type.ToString(), bridge.UniqueId, previousId), bridge.GetAccessToken()) is { result: Success };

    /// <summary>Signs in to the account that is linked to the player's social identity. If this device uses another one, the resolver chooses.</summary>
    private static async Task<LoginResult> UseLinkedAccount(LoginBridge bridge, GetSocialIdResponse linked, Func<string?, Task<bool>> confirm)
    {
        if (linked.userId == UserId) return await confirm(SessionKey) ? LoginResult.Success : LoginResult.NativeLoginFail;
        if (linked is not { userId.Length: > 0, password.Length: > 0 }) return LoginResult.VelLoginFail;
        if (await Backend.Login(new(linked.userId, linked.password)) is not { result: Success, session.Length: > 0 } login) return LoginResult.VelLoginFail;
        if (!await confirm(login.session)) return LoginResult.NativeLoginFail;

        CurrentState = LoginState.DuplicateLogin;
        var (isResolved, choice) = (false, ResolveDuplicateLoginResult.Error);
        await Guarded.Call(
            nameof(ResolveDuplicateLogin),
            async _ => (isResolved, choice) = await ResolveDuplicateLogin(bridge, new(linked.userId, linked.password), login.session));
        if (CurrentState == LoginState.DuplicateLogin) CurrentState = LoginState.Connected;
        Guarded.Raise(Current.OnCompleteResolveDuplicateLogin, isResolved, choice);
        return isResolved ? LoginResult.SuccessWithResolveDuplicateLogin
            : choice == ResolveDuplicateLoginResult.None ? LoginResult.NativeLoginFail
            : LoginResult.VelLoginFail;
    }

    private static async Task<(bool IsResolved, ResolveDuplicateLoginResult Choice)> ResolveDuplicateLogin(
        LoginBridge bridge, LoginInfo server, string serverSessionKey)
    {
        if (Current.Resolver is not { } resolver || !await WaitUntilReadyToResolveDuplicateLogin(resolver)) return (false, ResolveDuplicateLoginResult.Error);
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

    /// <summary>Switches this device to the account that the social sign-in is linked to. Switches back if the saved game can't be synced with it.</summary>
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
