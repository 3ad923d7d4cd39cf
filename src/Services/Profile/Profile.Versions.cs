using VelModule.DataSetManager;

namespace Tarnwick;

/// <summary>Which game the player has: the version, and the set of levels.</summary>
public static partial class Profile
{
    private const string InstallPrefixKey = "InstallPrefix";

    public static event Action OnSetPrefix
    {
        add => Here.OnSetPrefix += value;
        remove => Here.OnSetPrefix -= value;
    }

    public static string CurrentVersion => Platform.Version;

    /// <summary>The version of the run before.</summary>
    public static string OldVersion => Here.VersionBefore;

    /// <summary>The player has another version than in the run before.</summary>
    public static bool IsVersionChanged => OldVersion != CurrentVersion;

    /// <summary>The player's set of levels, behind a full stop.</summary>
    public static string Prefix => Here.Prefix;

    /// <summary>The set with which he began: it stays the same from the first update on.</summary>
    public static string InstallPrefix
    {
        get
        {
            if (CurrentVersion == InstallVersion && Preferences.Current.GetString(InstallPrefixKey) != Prefix) Remember.Set(InstallPrefixKey, Prefix);
            return Preferences.Current.GetString(InstallPrefixKey, Prefix);
        }
    }

    public static void SetPrefix(string prefix)
    {
        Here.Prefix = prefix;
        Guarded.Raise(Here.OnSetPrefix);
    }

    /// <summary>The prefix is that of the player's set of levels, now and whenever he gets another one.</summary>
    public static void FollowLevelSet(DataSetManager sets)
    {
        sets.Subject.SubscribeSubjects(new LevelSetFollower());
        SetPrefix(PrefixOf(sets.GetPostfix()));
    }

    private static string PrefixOf(string set) => "." + set;

    /// <summary>Tells all on the stage of a new version, and remembers it.</summary>
    public static void CheckCurrentVersion()
    {
        if (IsVersionChanged)
        {
            Debugger.Info($"Profile.OnAppVersionChanged {OldVersion} => {CurrentVersion}");
            Platform.BroadcastMessage("OnAppVersionChanged", new[] { OldVersion, CurrentVersion });
        }
        Remember.Set(CurrentVersionKey, CurrentVersion);
    }

    private sealed class LevelSetFollower : IDataSetChanged
    {
        public void OnDataSetChanged(DataSet dataSet) => SetPrefix(PrefixOf(dataSet.Postfix));
    }
}
