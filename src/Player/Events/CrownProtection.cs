namespace Coppermere.Player;

/// <summary>Brings back a winning streak that has just been lost, for players to whom it means much.</summary>
public static class CrownProtection
{
    public const string ShopItemId = "protectscrown";

    private const string LostWinStreakKey = "WIN_STEAK_LOST";
    private const string FailCountAtMaxStackKey = "CROWN_RUSH_FAIL_COUNT_AT_MAX_STACK_KEY";
    private const string ClosedTodayKey = "CROWN_PROTECT_POPUP_CLOSED_TODAY";
    private const int HighLevel = 100;
    private const int MostRefusals = 3; // a day
    private const int ManyLosses = 3; // of the longest streak

    /// <summary>The wins in a row that ended with the last level that was not won.</summary>
    public static int LostWinStreak => Preferences.Current.GetInt(LostWinStreakKey);

    /// <summary>Times that the longest streak was lost.</summary>
    public static int FailCountAtMaxStack
    {
        get => Preferences.Current.GetInt(FailCountAtMaxStackKey);
        private set => Preferences.Current.SetInt(FailCountAtMaxStackKey, value);
    }

    /// <summary>Whether a lost level offers it.</summary>
    public static bool CanShowPopup(int level) =>
        LostWinStreak > 0 && GetTodayCloseCount() < MostRefusals
        && (level >= HighLevel || (LostWinStreak == WinStreakManager.MaxWinStreak && FailCountAtMaxStack >= ManyLosses));

    /// <summary>How often the player has declined it.</summary>
    public static int GetTodayCloseCount() => PreferencesHelper.GetCountToday(ClosedTodayKey);

    public static void AddTodayCloseCount() => PreferencesHelper.AddCountToday(ClosedTodayKey, 1);

    /// <summary>The streak is over, and can be brought back until the next one is lost.</summary>
    public static void Lose()
    {
        var winStreak = WinStreakManager.GetWinStreak();
        Preferences.Current.SetInt(LostWinStreakKey, winStreak);
        if (winStreak == WinStreakManager.MaxWinStreak) FailCountAtMaxStack++;
        if (winStreak > 0) WinStreakManager.ResetWinStreak();
    }

    public static void Protect() => WinStreakManager.SetWinStreak(Math.Max(LostWinStreak, WinStreakManager.GetWinStreak()));
}
