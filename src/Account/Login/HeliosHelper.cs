using VelModule.Thornback;

namespace VovUzorudid.Helios;

/// <summary>
/// The account that this device uses. The server creates it at the first start, without asking the player. The first player who signs in
/// becomes its owner, and can use it on any device by signing in there. It stays theirs after they sign out: if another player signs in on
/// this device, the device switches to that player's own account.
/// </summary>
public static partial class HeliosHelper
{
    private const string LoggedInTypeKey = "LH_LOGGEDIN_TYPE";
    private const string HasOwnerKey = "MIRRORLEAF_USE_ALWAYS_SYNC"; // the name no longer fits, but players' data is stored under it
    private const string SignedOutPlayerKey = "HELIOS_SIGNED_OUT_PLAYER"; // the player who signed out last; stored encrypted

    /// <summary>Raised before each attempt to log in.</summary>
    public static event Action OnBeforeInit { add => Current.OnBeforeInit += value; remove => Current.OnBeforeInit -= value; }

    /// <summary>Raised when an attempt to log in has ended, successful or not.</summary>
    public static event Action<LoginResult, LoginBridge.TYPE> OnCompleteInit
    {
        add => Current.OnCompleteInit += value;
        remove => Current.OnCompleteInit -= value;
    }

    public static event Action<LoginResult, LoginBridge.TYPE> OnCompleteSocialLogin
    {
        add => Current.OnCompleteSocialLogin += value;
        remove => Current.OnCompleteSocialLogin -= value;
    }

    public static event Action OnCompleteSocialLogout
    {
        add => Current.OnCompleteSocialLogout += value;
        remove => Current.OnCompleteSocialLogout -= value;
    }

    /// <summary>Raised when the servers reject the login session. The next start of the game opens a new one.</summary>
    public static event Action OnSessionExpired
    {
        add => Current.OnSessionExpired += value;
        remove => Current.OnSessionExpired -= value;
    }

    /// <summary>Raised after the choice between two accounts, even if it has failed. The first value tells whether the choice was carried out.</summary>
    public static event Action<bool, ResolveDuplicateLoginResult> OnCompleteResolveDuplicateLogin
    {
        add => Current.OnCompleteResolveDuplicateLogin += value;
        remove => Current.OnCompleteResolveDuplicateLogin -= value;
    }

    public static LoginState CurrentState
    {
        get => Current.CurrentState;
        internal set
        {
            var isNew = Current.CurrentState != value;
            Current.CurrentState = value;
            if (isNew && value == LoginState.SessionExpired) Guarded.Raise(Current.OnSessionExpired);
        }
    }

    /// <summary>Authenticates all calls to the servers. Never log it.</summary>
    public static string SessionKey { get => Current.SessionKey; internal set => Current.SessionKey = value; }

    /// <summary>ID of this device's account. Null until the account was loaded or created.</summary>
    public static string? UserId => Info?.userId;

    /// <summary>This device has stored an account. Doesn't need a server. Also true until the first login has ended.</summary>
    public static bool HasAccount => !IsInitFinished || Secrets.Has(CredentialsKey);

    /// <summary>The first attempt to log in has ended, successful or not.</summary>
    public static bool IsInitFinished { get => Current.IsInitFinished; private set => Current.IsInitFinished = value; }

    /// <summary>How often the login was tried again after a failure.</summary>
    public static int RetryInitCount { get => Current.RetryInitCount; private set => Current.RetryInitCount = value; }

    /// <summary>The servers can be called.</summary>
    public static bool IsReady => CurrentState == LoginState.Connected && SessionKey.Length > 0;

    public static bool IsReadyToSocialLogin => IsReady && !IsSocialLoggedIn;

    public static LoginBridge.TYPE LoggedInType
    {
        get => (LoginBridge.TYPE)Preferences.Current.GetInt(LoggedInTypeKey);
        internal set
        {
            if (IsSocialLoggedIn || value != LoginBridge.TYPE.NONE) PreferenceSaver.Set(HasOwnerKey, true);
            if (value != LoginBridge.TYPE.NONE) Secrets.Delete(SignedOutPlayerKey);
            PreferenceSaver.Set(LoggedInTypeKey, (int)value);
        }
    }

    public static bool IsSocialLoggedIn => LoggedInType != LoginBridge.TYPE.NONE;

    /// <summary>The account and the game on this device belong to a player who has signed out.</summary>
    public static bool IsOwnerAway => PreferencesHelper.GetBool(HasOwnerKey) && !IsSocialLoggedIn;

    /// <summary>The player who is signing in isn't the one who last signed out on this device. False if it isn't known who that was.</summary>
    public static bool IsOtherPlayerSigningIn =>
        Secrets.Get(SignedOutPlayerKey) is { } player && Current.LoginBridges.Values.Any(bridge => bridge.UniqueId.Length > 0 && IdentityOf(bridge) != player);

    private static LoginInfo? Info { get => Current.Info; set => Current.Info = value; }

    private static State Current => GameLoop.Current.GetSingleton<State>();

    [ReceiveInterfaceMethod(ReceiveInterfaceLoadType.AfterAssembliesLoaded)]
    public static void AddLoginBridge(LoginBridge loginBridge) => Current.LoginBridges.Add(loginBridge.Type, loginBridge);

    public static LoginBridge? GetLoginBridge(LoginBridge.TYPE type) => Current.LoginBridges.GetValueOrDefault(type);

    public static bool IsCurrentPlatformSupported(LoginBridge.TYPE type)
    {
        var isSupported = false;
        if (GetLoginBridge(type) is { } bridge) Guarded.Call(bridge, _ => isSupported = bridge.IsCurrentPlatformSupported);
        return isSupported;
    }

    /// <summary>Waits until the login has ended, including the player's choice if there are two accounts.</summary>
    /// <returns>Whether the servers can be called.</returns>
    public static async Task<bool> WaitReady()
    {
        var state = Current;
        if (!state.IsSettled) await GameLoop.Current.Waits.Until(() => state.IsSettled);
        return state.CurrentState == LoginState.Connected;
    }

    public static void SetSessionExpire()
    {
        Debugger.Verbose("Session Expired !!");
        CurrentState = LoginState.SessionExpired;
    }

    /// <summary>Credentials that open a login session. The password is secret.</summary>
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
