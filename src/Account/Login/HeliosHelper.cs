using VelModule.Thornback;

namespace VovUzorudid.Helios;

/// <summary>
/// The player's account. The server makes one at the first start, and the player needn't know of it. It becomes his when he
/// first signs in, and from then on his sign-in leads each device to it. When he signs out it stays his: whoever signs in next on this
/// device goes over to an account of his own.
/// </summary>
public static partial class HeliosHelper
{
    private const string LoggedInTypeKey = "LH_LOGGEDIN_TYPE";
    private const string HasOwnerKey = "MIRRORLEAF_USE_ALWAYS_SYNC"; // as saved games have always called it

    /// <summary>The account starts, or tries again.</summary>
    public static event Action OnBeforeInit { add => Here.OnBeforeInit += value; remove => Here.OnBeforeInit -= value; }

    /// <summary>The account is there, or isn't: the start waits for nothing more.</summary>
    public static event Action<LoginResult, LoginBridge.TYPE> OnCompleteInit
    {
        add => Here.OnCompleteInit += value;
        remove => Here.OnCompleteInit -= value;
    }

    public static event Action<LoginResult, LoginBridge.TYPE> OnCompleteSocialLogin
    {
        add => Here.OnCompleteSocialLogin += value;
        remove => Here.OnCompleteSocialLogin -= value;
    }

    public static event Action OnCompleteSocialLogout
    {
        add => Here.OnCompleteSocialLogout += value;
        remove => Here.OnCompleteSocialLogout -= value;
    }

    /// <summary>The servers ask for a new login, which the next start of the game brings.</summary>
    public static event Action OnSessionExpired
    {
        add => Here.OnSessionExpired += value;
        remove => Here.OnSessionExpired -= value;
    }

    /// <summary>Tells whether the player's choice between two accounts holds, and what it was.</summary>
    public static event Action<bool, ResolveDuplicateLoginResult> OnCompleteResolveDuplicateLogin
    {
        add => Here.OnCompleteResolveDuplicateLogin += value;
        remove => Here.OnCompleteResolveDuplicateLogin -= value;
    }

    public static LoginState CurrentState
    {
        get => Here.CurrentState;
        internal set
        {
            var isNew = Here.CurrentState != value;
            Here.CurrentState = value;
            if (isNew && value == LoginState.SessionExpired) Guarded.Raise(Here.OnSessionExpired);
        }
    }

    /// <summary>Goes with everything that a server is asked. Never log it.</summary>
    public static string SessionKey { get => Here.SessionKey; internal set => Here.SessionKey = value; }

    /// <summary>Null until there is an account.</summary>
    public static string? UserId => Info?.userId;

    /// <summary>Also while no server can be asked.</summary>
    public static bool HasAccount => !IsInitFinished || Secrets.Has(CredentialsKey);

    /// <summary>The start of the account has come to an end, good or bad.</summary>
    public static bool IsInitFinished { get => Here.IsInitFinished; private set => Here.IsInitFinished = value; }

    /// <summary>How often the start was tried again, because no server had answered.</summary>
    public static int RetryInitCount { get => Here.RetryInitCount; private set => Here.RetryInitCount = value; }

    /// <summary>Servers can be asked.</summary>
    public static bool IsReady => CurrentState == LoginState.Connected && SessionKey.Length > 0;

    public static bool IsReadyToSocialLogin => IsReady && !IsSocialLoggedIn;

    public static LoginBridge.TYPE LoggedInType
    {
        get => (LoginBridge.TYPE)Preferences.Current.GetInt(LoggedInTypeKey);
        internal set
        {
            if (IsSocialLoggedIn || value != LoginBridge.TYPE.NONE) Remember.Set(HasOwnerKey, true);
            Remember.Set(LoggedInTypeKey, (int)value);
        }
    }

    public static bool IsSocialLoggedIn => LoggedInType != LoginBridge.TYPE.NONE;

    /// <summary>The account of this device, with the game, is somebody's who has signed out.</summary>
    public static bool IsOwnerAway => PreferencesHelper.GetBool(HasOwnerKey) && !IsSocialLoggedIn;

    private static LoginInfo? Info { get => Here.Info; set => Here.Info = value; }

    private static State Here => GameLoop.Current.The<State>();

    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.AfterAssembliesLoaded)]
    public static void AddLoginBridge(LoginBridge loginBridge) => Here.LoginBridges.Add(loginBridge.Type, loginBridge);

    public static LoginBridge? GetLoginBridge(LoginBridge.TYPE type) => Here.LoginBridges.GetValueOrDefault(type);

    /// <summary>Players can sign in with it here.</summary>
    public static bool IsCurrentPlatformSupported(LoginBridge.TYPE type)
    {
        var isSupported = false;
        if (GetLoginBridge(type) is { } bridge) Guarded.Call(bridge, one => isSupported = one.IsCurrentPlatformSupported);
        return isSupported;
    }

    /// <summary>Waits until the start of the account is over, and the player has chosen if there were two.</summary>
    /// <returns>Whether servers can be asked.</returns>
    public static async Task<bool> WaitReady()
    {
        var here = Here;
        if (!here.IsSettled) await GameLoop.Current.Waits.Until(() => here.IsSettled);
        return here.CurrentState == LoginState.Connected;
    }

    public static void SetSessionExpire()
    {
        Debugger.Verbose("Session Expired !!");
        CurrentState = LoginState.SessionExpired;
    }

    /// <summary>What opens a session. The password is a secret.</summary>
    private sealed record LoginInfo(string userId, string password);

    private sealed class State
    {
        public Action? OnBeforeInit { get; set; }
        public Action<LoginResult, LoginBridge.TYPE>? OnCompleteInit { get; set; }
        public Action<LoginResult, LoginBridge.TYPE>? OnCompleteSocialLogin { get; set; }
        public Action? OnCompleteSocialLogout { get; set; }
        public Action? OnSessionExpired { get; set; }
        public Action<bool, ResolveDuplicateLoginResult>? OnCompleteResolveDuplicateLogin { get; set; }
        public LoginState CurrentState { get; set; } = LoginState.TryConnect;
        public string SessionKey { get; set; } = "";
        public LoginInfo? Info { get; set; }
        public bool IsInitFinished { get; set; }
        public int RetryInitCount { get; set; }
        public bool IsSettled => IsInitFinished && CurrentState is not (LoginState.TryConnect or LoginState.DuplicateLogin);
        public IDuplicateLoginResolver? Resolver { get; set; }
        public Dictionary<LoginBridge.TYPE, LoginBridge> LoginBridges { get; } = [];
    }
}
