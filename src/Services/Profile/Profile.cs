using VelModule.TimeUtility;
using VelModule.Utility;

namespace Tarnwick;

/// <summary>Data about this device and installation.</summary>
public static partial class Profile
{
    private const string InstalledKey = "installed";
    private const string InstallVersionKey = "InstallVersion";
    private const string CurrentVersionKey = "CurrentVersion";
    private const string LastStageKey = "DUDAR.LastStage";

    /// <summary>Anonymous ID of the device. It stays the same until the stored data is deleted.</summary>
    public static string VID => NativeInterface.VendorIdentifier();

    /// <summary>The first version that was installed.</summary>
    public static string InstallVersion
    {
        get => GetOrCreate(InstallVersionKey, () => CurrentVersion);
        set => PreferenceSaver.Set(InstallVersionKey, value);
    }

    /// <summary>UTC time of the installation.</summary>
    public static DateTime InstallTime
    {
        get
        {
            PlatformContext.MigrateDateTime(InstalledKey);
            if (Preferences.Current.GetString(InstalledKey).ToExactDateTimeOrDefault() is { } time) return time;
            InstallTime = ServerTime.DeviceTime(); // no date is stored, or it is damaged
            return Preferences.Current.GetString(InstalledKey).ToExactDateTime();
        }
        set => PreferenceSaver.Set(InstalledKey, value.ToExactString());
    }

    /// <summary>Days in UTC; 0 on the day of the installation.</summary>
    public static int DaysAfterInstall => (ServerTime.DeviceTime() - InstallTime.Date).Days;

    /// <summary>Name of the level that the player started last, for analytics.</summary>
    public static string LastStageName
    {
        get => Preferences.Current.GetString(LastStageKey, "initial");
        set => PreferenceSaver.Set(LastStageKey, value);
    }

    private static State Current => GameLoop.Current.GetSingleton<State>();

    internal static Task Init(IProgress<float> progress)
    {
        Current.VersionBefore = Preferences.Current.GetString(CurrentVersionKey, InstallVersion);
        ApplyUserLv();
        CheckCurrentVersion();
        _ = InstallTime; // reading the time also stores it, if this is the first start
        return Task.CompletedTask;
    }

    private static string GetOrCreate(string key, Func<string> create)
    {
        if (!Preferences.Current.HasKey(key)) PreferenceSaver.Set(key, create());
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
