using VelModule.Utility;

namespace Tarnwick;

/// <summary>This device, and how the game is used on it.</summary>
public static partial class Profile
{
    private const string InstalledKey = "installed";
    private const string InstallVersionKey = "InstallVersion";
    private const string CurrentVersionKey = "CurrentVersion";
    private const string LastStageKey = "DUDAR.LastStage";

    /// <summary>Stays the same for as long as the device remembers anything. It tells nothing about the player.</summary>
    public static string VID => NativeInterface.VendorIdentifier();

    /// <summary>The version with which the player began.</summary>
    public static string InstallVersion
    {
        get => Remembered(InstallVersionKey, () => CurrentVersion);
        set => Remember.Set(InstallVersionKey, value);
    }

    /// <summary>In universal time.</summary>
    public static DateTime InstallTime
    {
        get
        {
            PlatformContext.MigrateDateTime(InstalledKey);
            if (Preferences.Current.GetString(InstalledKey).ToExactDateTimeOrDefault() is { } time) return time;
            InstallTime = DateTime.UtcNow; // also for who has a damaged one
            return Preferences.Current.GetString(InstalledKey).ToExactDateTime();
        }
        set => Remember.Set(InstalledKey, value.ToExactString());
    }

    /// <summary>0 until the first midnight in universal time.</summary>
    public static int DaysAfterInstall => (DateTime.UtcNow - InstallTime.Date).Days;

    /// <summary>The screen or level from which the player acts, for the log.</summary>
    public static string LastStageName
    {
        get => Preferences.Current.GetString(LastStageKey, "initial");
        set => Remember.Set(LastStageKey, value);
    }

    private static State Here => GameLoop.Current.The<State>();

    internal static Task Init(IProgress<float> progress)
    {
        Here.VersionBefore = Preferences.Current.GetString(CurrentVersionKey, InstallVersion);
        FollowUserLv();
        CheckCurrentVersion();
        _ = InstallTime; // counts from now
        return Task.CompletedTask;
    }

    private static string Remembered(string key, Func<string> atFirst)
    {
        if (!Preferences.Current.HasKey(key)) Remember.Set(key, atFirst());
        return Preferences.Current.GetString(key);
    }

    private sealed class State
    {
        public Action? OnCompleteSetUserLv { get; set; }
        public Action? OnSetPrefix { get; set; }
        public string Prefix { get; set; } = "";
        public Action? OnSetEduUserCode { get; set; }
        public string EduUserCode { get; set; } = "";
        public double SessionStart { get; set; } = Now;
        public double CountedUntil { get; set; } = Now;
        public Queue<float> FrameRates { get; } = [];
        public string VersionBefore { get; set; } = Platform.Version;
    }
}
