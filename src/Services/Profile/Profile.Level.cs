namespace Tarnwick;

public static partial class Profile
{
    private const string LevelKey = "Profile.userLv";

    /// <summary>The level has been set, also if it is the same as before.</summary>
    public static event Action OnCompleteSetUserLv
    {
        add => Here.OnCompleteSetUserLv += value;
        remove => Here.OnCompleteSetUserLv -= value;
    }

    /// <summary>Testers may cheat, and go to every level.</summary>
    public static bool IsEnableCheat => Is(UserLevel.ENABLE_CHEAT);

    /// <summary>Counts as somebody who pays.</summary>
    public static bool IsIapWhale => Is(UserLevel.IAP_WHALE);

    /// <summary>Writes about the game, and sees no ads.</summary>
    public static bool IsBigMouth => Is(UserLevel.BIG_MOUTH);

    /// <summary>Each touch is logged.</summary>
    public static bool IsEchoInput => Is(UserLevel.ECHO_INPUT);

    public static bool IsLogLocal => Is(UserLevel.LOG_LOCAL);

    public static bool IsLogRemote => Is(UserLevel.LOG_REMOTE);

    public static bool IsSuperUser => Is(UserLevel.SUPERUSER);

    public static bool IsAdTest => Is(UserLevel.AD_TEST);

    public static bool IsDummyAD => Is(UserLevel.DUMMY_AD);

    /// <summary>How many adverts come, compared with the usual number.</summary>
    public static float AdFrequency => GetFloat4Bit((UserLv >> 8) & 0xF);

    public static int UserLv => (int)Level;

    private static UserLevel Level => (UserLevel)Preferences.Current.GetInt(LevelKey, (int)UserLevel.DEFAULT_USER_LV);

    /// <summary>Only for an answer of our own server: never for what a link or another program says.</summary>
    public static void SetUserLv(int level)
    {
        var wasLogged = IsLogLocal;
        if (level < 1) Debugger.Error($"{level} is no user level; the default stands in.");
        Remember.Set(LevelKey, level < 1 ? (int)UserLevel.DEFAULT_USER_LV : level);
        if (wasLogged && !IsLogLocal) Debugger.EnableLocalLog = false;
        FollowUserLv();
        Debugger.Verbose($"Profile.SetUserLv: {UserLv}  {ToString()}");
        Guarded.Raise(Here.OnCompleteSetUserLv);
    }

    /// <summary>Also when the game starts with it.</summary>
    private static void FollowUserLv()
    {
        if (IsLogLocal) Debugger.EnableLocalLog = true;
    }

    /// <summary>Four bits count quarters.</summary>
    public static float GetFloat4Bit(int iv) => iv * 0.25f;

    public static new string ToString() =>
        $"SU({IsSuperUser}) LL({IsLogLocal}) LR({IsLogRemote}) "
        + $"EC({IsEnableCheat}) AT({IsAdTest}) DA({IsDummyAD}) EI({IsEchoInput}) IW({IsIapWhale}) FQ({AdFrequency})";

    private static bool Is(UserLevel bit) => Level.HasFlag(bit);
}
