using VelModule.Thornback;

namespace VovUzorudid.Helios;

public static partial class HeliosHelper
{
    private const float ServicePatience = 5; // seconds for somebody else's service to get ready
    private const int ResolverTries = 15; // a second each

    /// <summary>Of several, the one with the lowest order is asked; of equals the first.</summary>
    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.AfterAssembliesLoaded)]
    public static void SetDuplicateLoginResolver(IDuplicateLoginResolver resolver)
    {
        if (Here.Resolver is null || resolver.ExecuteOrder < Here.Resolver.ExecuteOrder) Here.Resolver = resolver;
    }

    /// <summary>Lets the player sign in, and gives his sign-in to this account. If it has another one already, he chooses.</summary>
    /// <param name="type">The service with which he signs in.</param>
    /// <param name="isWanted">
    /// Asked before anything changes, with a session of the account that the sign-in leads to, or null if there is none. If it isn't
    /// what the player is looking for, it is as if he hadn't signed in.
    /// </param>
    public static async Task<LoginResult> SocialLogin(LoginBridge.TYPE type, Func<string?, Task<bool>>? isWanted = null)
    {
        var result = LoginResult.VelLoginFail;
        await Guarded.Call(nameof(SocialLogin), async _ => result = await SignIn(type, isWanted ?? (_ => Task.FromResult(true))));
        if (result is LoginResult.Success or LoginResult.SuccessWithResolveDuplicateLogin) LoggedInType = type;
        Guarded.Raise(Here.OnCompleteSocialLogin, result, type);
        return result;
    }

    /// <summary>The account stays, and signing in again leads to it.</summary>
    /// <param name="reason">Only the log names it.</param>
    public static async Task SocialLogout(SocialLogoutReason reason = SocialLogoutReason.UserSelect)
    {
        Debugger.Verbose($"HeliosHelper :: SocialLogout : {reason}");
        await SignOut();
        Guarded.Raise(Here.OnCompleteSocialLogout);
    }

    private static async Task<LoginResult> SignIn(LoginBridge.TYPE type, Func<string?, Task<bool>> isWanted)
    {
        if (GetLoginBridge(type) is not { } bridge || !IsCurrentPlatformSupported(type)) return LoginResult.NotSupportedSocial;
        if (!await RetryInitAsync()) return LoginResult.VelLoginFail;
        var (isSignedIn, fault) = await Ask(bridge);
        if (!isSignedIn) return fault is null ? LoginResult.NativeLoginFail : LoginResult.VelLoginFail;
        var found = await FindAccount(bridge);
        if (found?.result == NotFound)
        {
            if (!await isWanted(null)) return LoginResult.NativeLoginFail;
            if (!IsOwnerAway) return await Link(bridge, previousId: "") ? LoginResult.Success : LoginResult.VelLoginFail;
            found = await MakeAccount(bridge);
        }
        return found?.result == Success ? await GoTo(bridge, found, isWanted) : LoginResult.VelLoginFail;
    }

    /// <returns>Whether the player is signed in now; if not, what is wrong with the service. Null if he didn't want to.</returns>
    private static async Task<(bool IsSignedIn, string? Fault)> Ask(LoginBridge bridge)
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

    /// <summary>The player's sign-in leads to no account any more: the next time he is as new.</summary>
    public static async Task<bool> DisconnectSocialLogin()
    {
        if (GetLoginBridge(LoggedInType) is not { } bridge || !await RetryInitAsync() || !(await Ask(bridge)).IsSignedIn) return false;
        if (await Backend.UnlinkSocialId(SessionKey, new(bridge.Type.ToString(), bridge.UniqueId), bridge.GetAccessToken()) is not { result: Success })
            return false;
        await CreateAccount(); // others may still play with this one
        if (IsSocialLoggedIn) await SocialLogout(SocialLogoutReason.LinkDisconnected);
        return true;
    }

    /// <summary>The names of the player's friends who play too, where he is signed in. Nobody, if that can't be told.</summary>
    public static async Task<IReadOnlyList<string>> GetFriends()
    {
        IReadOnlyList<string> friends = [];
        if (GetLoginBridge(LoggedInType) is { } bridge) await Guarded.Call(bridge, async one => friends = await one.GetFriends());
        return friends;
    }

    /// <summary>Forgets who has signed in, with all services: the next sign-in may be another one.</summary>
    private static async Task SignOut()
    {
        foreach (var bridge in Here.LoginBridges.Values)
        {
            if (!bridge.IsReady) await GameLoop.Current.Waits.Until(() => bridge.IsReady, ServicePatience);
            bridge.Logout();
        }
        LoggedInType = LoginBridge.TYPE.NONE;
    }

    private static Task<GetSocialIdResponse?> FindAccount(LoginBridge bridge) =>
        Backend.GetSocialId(SessionKey, new(bridge.Type.ToString(), bridge.UniqueId), bridge.GetAccessToken());

    /// <summary>For who has none yet, on a device whose account is another one's.</summary>
    private static async Task<GetSocialIdResponse?> MakeAccount(LoginBridge bridge) =>
        await Backend.CreateId() is { result: Success, userId: { } userId, password: { } password, session: { } session } && await Link(bridge, "", session)
            ? new(Success, null, userId, password)
            : null;

    /// <summary>The account of this device becomes the player's, even if nobody here ever hears that it has.</summary>
    private static Task<bool> Link(LoginBridge bridge, string previousId)
    {
        Remember.Set(HasOwnerKey, true);
        Preferences.Current.Flush();
        return Link(bridge, previousId, SessionKey);
    }

    private static async Task<bool> Link(LoginBridge bridge, string previousId, string session) =>
        await Backend.LinkSocialId(session, new(bridge.Type.ToString(), bridge.UniqueId, previousId), bridge.GetAccessToken()) is { result: Success };

    /// <summary>The sign-in belongs to an account: this one, or one from which the player has to choose.</summary>
    private static async Task<LoginResult> GoTo(LoginBridge bridge, GetSocialIdResponse found, Func<string?, Task<bool>> isWanted)
    {
        if (found.userId == UserId) return await isWanted(SessionKey) ? LoginResult.Success : LoginResult.NativeLoginFail;
        if (found is not { userId.Length: > 0, password.Length: > 0 }) return LoginResult.VelLoginFail;
        if (await Backend.Login(new(found.userId, found.password)) is not { result: Success, session.Length: > 0 } login) return LoginResult.VelLoginFail;
        if (!await isWanted(login.session)) return LoginResult.NativeLoginFail;

        CurrentState = LoginState.DuplicateLogin;
        var (isResolved, choice) = (false, ResolveDuplicateLoginResult.Error);
        await Guarded.Call(
            nameof(ResolveDuplicateLogin),
            async _ => (isResolved, choice) = await ResolveDuplicateLogin(bridge, new(found.userId, found.password), login.session));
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
            ResolveDuplicateLoginResult.SelectServer => (await MoveTo(bridge, server, serverSessionKey, resolver), choice),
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

    /// <summary>He stays there for good only when his game has followed.</summary>
    private static async Task<bool> MoveTo(LoginBridge bridge, LoginInfo server, string serverSessionKey, IDuplicateLoginResolver resolver)
    {
        if ((await FindAccount(bridge))?.userId != server.userId) return false; // while he was choosing, his sign-in has gone to a third one
        var client = (Info, SessionKey);
        var hasFollowed = false;
        (Info, SessionKey) = (server, serverSessionKey);
        try
        {
            hasFollowed = await resolver.ProcessAfterResolve(ResolveDuplicateLoginResult.SelectServer);
            if (hasFollowed) Keep(server);
            return hasFollowed;
        }
        finally
        {
            if (!hasFollowed) (Info, SessionKey) = client;
        }
    }
}
