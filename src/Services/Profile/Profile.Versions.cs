using VelModule.DataSetManager;

namespace Tarnwick;

/// <summary>Version of the game, and the player's set of levels.</summary>
public static partial class Profile
{
    private const string InstallPrefixKey = "InstallPrefix";

    public static event Action OnSetPrefix
    {
        add => Current.OnSetPrefix += value;
        remove => Current.OnSetPrefix -= value;
    }

    public static string CurrentVersion => Platform.Version;

    /// <summary>Version of the game in the previous run.</summary>
    public static string OldVersion => Current.VersionBefore;

    public static bool IsVersionChanged => OldVersion != CurrentVersion;

    /// <summary>Name of the player's set of levels, with a leading dot.</summary>
    public static string Prefix => Current.Prefix;

    /// <summary>Name of the last set of levels that the player had before the first update of the game, with a leading dot.</summary>
    public static string InstallPrefix
    {
        get
        {
            if (CurrentVersion == InstallVersion && Preferences.Current.GetString(InstallPrefixKey) != Prefix) PreferenceSaver.Set(InstallPrefixKey, Prefix);
            return Preferences.Current.GetString(InstallPrefixKey, Prefix);
        }
    }

    public static void SetPrefix(string prefix)
    {
        Current.Prefix = prefix;
        Guarded.Raise(Current.OnSetPrefix);
    }

    /// <summary>Keeps <see cref="Prefix"/> up to date with the player's set of levels.</summary>
    public static void FollowLevelSet(DataSetManager sets)
    {
        sets.Subject.SubscribeSubjects(new LevelSetFollower());
        SetPrefix(PrefixOf(sets.GetPostfix()));
    }

    private static string PrefixOf(string set) => "." + set;

    /// <summary>Notifies all game objects if this is the first run of a new version, and stores the current version.</summary>
    public static void CheckCurrentVersion()
    {
        if (IsVersionChanged)
        {
            Debugger.Info($"Profile.OnAppVersionChanged {OldVersion} => {CurrentVersion}");
            Platform.BroadcastMessage("OnAppVersionChanged", new[] { OldVersion, CurrentVersion });
        }
        PreferenceSaver.Set(CurrentVersionKey, CurrentVersion);
    }

    private sealed class LevelSetFollower : IDataSetChanged
    {
        public void OnDataSetChanged(DataSet dataSet) => SetPrefix(PrefixOf(dataSet.Postfix));
    }
}
