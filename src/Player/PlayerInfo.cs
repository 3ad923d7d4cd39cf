namespace Coppermere.Player;

/// <summary>The player's progress.</summary>
public static class PlayerInfo
{
    /// <summary>Upper limit for stored level numbers.</summary>
    public const int MaxLevels = 9999;

    /// <summary>Prefix of the keys under which this device keeps the games of earlier players. The ID of the player's account follows.</summary>
    public const string WaitingGameKey = "MIRRORLEAF_ASIDE@";

    private const string HighestClearedLevelKey = "HIGHEST_CLEARED_LEVEL";
    private const string HighestAttemptedLevelKey = "HIGHEST_TRIED_LEVEL";
    private const string LastOnlineLoginDateKey = "LAST_ONLINE_LOGIN_DATE";
    private const string FirstTryClearedLevelKey = "FIRST_TRY_CLEARED_LEVEL_";

    /// <summary>0 before the first win.</summary>
    public static int HighestClearedLevelIndex
    {
        get => PreferencesHelper.GetCount(HighestClearedLevelKey, MaxLevels);
        set => Preferences.Current.SetInt(HighestClearedLevelKey, Math.Clamp(value, 0, MaxLevels));
    }

    /// <summary>The highest level that the player has lost or won. A win counts once its final score is known.</summary>
    public static int HighestAttemptedLevelIndex
    {
        get => PreferencesHelper.GetCount(HighestAttemptedLevelKey, MaxLevels);
        set => Preferences.Current.SetInt(HighestAttemptedLevelKey, Math.Clamp(value, 0, MaxLevels));
    }

    /// <summary>Time of the player's last visit. The current time for new players.</summary>
    public static DateTime LastOnlineLoginDate
    {
        get => PreferencesHelper.GetDateTime(LastOnlineLoginDateKey, DateTimeWrapper.Now);
        set => PreferencesHelper.SetMoment(LastOnlineLoginDateKey, value);
    }

    public static bool HasCleared(int level) => level <= HighestClearedLevelIndex;

    /// <summary>Whether the level was never won or lost. A win counts at once, even before its final score is known.</summary>
    public static bool IsFirstTry(int level) => HighestAttemptedLevelIndex < level && !HasCleared(level);

    /// <summary>Whether the level was won at the first attempt. The key's value doesn't matter, only that the key exists.</summary>
    public static bool IsLevelFirstTryCleared(int level) => Preferences.Current.HasKey(FirstTryClearedLevelKey + level);

    public static void SetLevelFirstTryClear(int level, bool success) => PreferencesHelper.SetBool(FirstTryClearedLevelKey + level, success);

    public static void UpdateLastOnlineLoginDate() => LastOnlineLoginDate = DateTimeWrapper.Now;

    public static void Clear(int level) => Raise(HighestClearedLevelKey, level);

    public static void Attempt(int level) => Raise(HighestAttemptedLevelKey, level);

    /// <summary>For testers: resets the progress to before the first level, and keeps everything else.</summary>
    public static void ResetProgress()
    {
        for (var level = 1; level <= HighestClearedLevelIndex; level++) Preferences.Current.DeleteKey(FirstTryClearedLevelKey + level);
        HighestClearedLevelIndex = HighestAttemptedLevelIndex = 0;
    }

    public static void SaveData(UGD data) => (data.hcli, data.hali) = (HighestClearedLevelIndex, HighestAttemptedLevelIndex);

    public static void LoadData(UGD data) => (HighestClearedLevelIndex, HighestAttemptedLevelIndex) = (data.hcli, data.hali);

    /// <summary>Deletes everything about the player. Later changes aren't stored, so that the next start is like the first one.</summary>
    public static void Delete()
    {
        DeleteOwnData();
        Preferences.Current.Flush(isLast: true);
        Preferences.Current = new();
    }

    /// <summary>Deletes the player's data, but keeps the games that other players have left on this device.</summary>
    public static void DeleteOwnData()
    {
        var waiting = Preferences.Current.Keys.Where(key => key.StartsWith(WaitingGameKey, StringComparison.Ordinal))
            .ToDictionary(key => key, key => Preferences.Current.GetString(key));
        Preferences.Current.DeleteAll();
        foreach (var (key, game) in waiting) Preferences.Current.SetString(key, game);
        Preferences.Current.Save();
    }

    private static void Raise(string key, int level)
    {
        if (level <= Preferences.Current.GetInt(key)) return;
        PreferenceSaver.Set(key, level);
    }
}
