namespace Coppermere.Player;

/// <summary>How far the player has come.</summary>
public static class PlayerInfo
{
    private const string HighestClearedLevelKey = "HIGHEST_CLEARED_LEVEL";
    private const string HighestAttemptedLevelKey = "HIGHEST_TRIED_LEVEL";
    private const int Most = 9999; // levels, if ever there are so many
    private const string FirstTryClearedLevelKey = "FIRST_TRY_CLEARED_LEVEL_";

    /// <summary>0 before the first win.</summary>
    public static int HighestClearedLevelIndex => PreferencesHelper.GetCount(HighestClearedLevelKey, Most);

    /// <summary>The highest level whose result was shown.</summary>
    public static int HighestAttemptedLevelIndex => PreferencesHelper.GetCount(HighestAttemptedLevelKey, Most);

    public static bool HasCleared(int level) => level <= HighestClearedLevelIndex;

    /// <summary>Won without having been lost before.</summary>
    public static bool IsLevelFirstTryCleared(int level) => Preferences.Current.HasKey(FirstTryClearedLevelKey + level);

    public static void SetLevelFirstTryClear(int level) => Preferences.Current.SetInt(FirstTryClearedLevelKey + level, 1);

    public static void Clear(int level) => Raise(HighestClearedLevelKey, level);

    public static void Attempt(int level) => Raise(HighestAttemptedLevelKey, level);

    /// <summary>For testers: no level has been won yet. All else that the player has stays.</summary>
    public static void Forget()
    {
        for (var level = 1; level <= HighestClearedLevelIndex; level++) Preferences.Current.DeleteKey(FirstTryClearedLevelKey + level);
        Preferences.Current.SetInt(HighestClearedLevelKey, 0);
        Preferences.Current.SetInt(HighestAttemptedLevelKey, 0);
    }

    public static void SaveData(UGD data) => (data.hcli, data.hali) = (HighestClearedLevelIndex, HighestAttemptedLevelIndex);

    public static void LoadData(UGD data)
    {
        Preferences.Current.SetInt(HighestClearedLevelKey, Math.Clamp(data.hcli, 0, Most));
        Preferences.Current.SetInt(HighestAttemptedLevelKey, Math.Clamp(data.hali, 0, Most));
    }

    /// <summary>Forgets all about the player. What is still stored before the game ends goes nowhere: the next start is a first one.</summary>
    public static void Delete()
    {
        Preferences.Current.DeleteAll();
        Preferences.Current.Save();
        Preferences.Current.Flush(isLast: true);
        Preferences.Current = new();
    }

    private static void Raise(string key, int level)
    {
        if (level <= Preferences.Current.GetInt(key)) return;
        Preferences.Current.SetInt(key, level);
        Preferences.Current.Save();
    }
}
