namespace Tarnwick;

public static partial class Profile
{
    private const string LevelKey = "Profile.userLv";

    /// <summary>Raised after each call of <see cref="SetUserLv"/>, even if the player's flags haven't changed.</summary>
    public static event Action OnCompleteSetUserLv
    {
        add => Current.OnCompleteSetUserLv += value;
        remove => Current.OnCompleteSetUserLv -= value;
    }

    /// <summary>The player is a tester, who can use cheats and open every level.</summary>
    public static bool IsEnableCheat => Is(UserLevel.ENABLE_CHEAT);

    /// <summary>The game treats the player like somebody who spends a lot of money on it.</summary>
    public static bool IsIapWhale => Is(UserLevel.IAP_WHALE);

    /// <summary>The player writes about the game in public, and sees no ads between levels.</summary>
    public static bool IsBigMouth => Is(UserLevel.BIG_MOUTH);

    /// <summary>Every touch is logged.</summary>
    public static bool IsEchoInput => Is(UserLevel.ECHO_INPUT);

    public static bool IsLogLocal => Is(UserLevel.LOG_LOCAL);

    public static bool IsLogRemote => Is(UserLevel.LOG_REMOTE);

    public static bool IsSuperUser => Is(UserLevel.SUPERUSER);

    public static bool IsAdTest => Is(UserLevel.AD_TEST);

    public static bool IsDummyAD => Is(UserLevel.DUMMY_AD);

    /// <summary>Frequency of ads as a factor; 1 is normal.</summary>
    public static float AdFrequency => GetFloat4Bit((UserLv >> 8) & 0xF);

    public static int UserLv => (int)Level;

    private static UserLevel Level => (UserLevel)Preferences.Current.GetInt(LevelKey, (int)UserLevel.DEFAULT_USER_LV);

    /// <summary>Stores the player's flags (see <see cref="UserLevel"/>). Only for values from the makers' server, or from links of testers.</summary>
    public static void SetUserLv(int level)
    {
        var wasLogged = IsLogLocal;
        if (level < 1) Debugger.Error($"Invalid user level {level}; using the default.");
        PreferenceSaver.Set(LevelKey, level < 1 ? (int)UserLevel.DEFAULT_USER_LV : level);
        if (wasLogged && !IsLogLocal) Debugger.EnableLocalLog = false;
        ApplyUserLv();
        Debugger.Verbose($"Profile.SetUserLv: {UserLv}  {ToString()}");
        Guarded.Raise(Current.OnCompleteSetUserLv);
    }

    /// <summary>Switches on the local log if the player's flags contain LOG_LOCAL. Called at the start of the game and after each change.</summary>
    private static void ApplyUserLv()
    {
        if (IsLogLocal) Debugger.EnableLocalLog = true;
    }

    /// <summary>Converts a number from 0 to 15 to a factor in steps of 0.25: 4 becomes 1.</summary>
    public static float GetFloat4Bit(int iv) => iv * 0.25f;

    public static new string ToString() =>
        $"SU({IsSuperUser}) LL({IsLogLocal}) LR({IsLogRemote}) "
        + $"EC({IsEnableCheat}) AT({IsAdTest}) DA({IsDummyAD}) EI({IsEchoInput}) IW({IsIapWhale}) FQ({AdFrequency})";

    private static bool Is(UserLevel bit) => Level.HasFlag(bit);
}
