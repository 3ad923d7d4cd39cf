namespace Coppermere.Player;

/// <summary>Restores a win streak that the player has just lost. Offered at high levels, and to players who have often lost the longest streak.</summary>
public static class CrownProtection
{
    public const string ShopItemId = "protectscrown";

    private const string LostWinStreakKey = "WIN_STEAK_LOST";
    private const string FailCountAtMaxStackKey = "CROWN_RUSH_FAIL_COUNT_AT_MAX_STACK_KEY";
    private const string ClosedTodayKey = "CROWN_PROTECT_POPUP_CLOSED_TODAY";
    private const int HighLevel = 100;
    private const int MaxRefusals = 3; // after this many refused offers, the player gets no more offers that day
    private const int MinLosses = 3; // below HighLevel, players only get an offer after losing the longest streak this often

    /// <summary>Length of the streak that ended when the player last lost or left a level. 0 if there was none.</summary>
    public static int LostWinStreak => Preferences.Current.GetInt(LostWinStreakKey);

    /// <summary>How often the player has lost the longest possible streak.</summary>
    public static int FailCountAtMaxStack
    {
        get => Preferences.Current.GetInt(FailCountAtMaxStackKey);
        private set => Preferences.Current.SetInt(FailCountAtMaxStackKey, value);
    }

    public static bool CanShowPopup(int level) =>
        LostWinStreak > 0 && GetTodayCloseCount() < MaxRefusals
        && (level >= HighLevel || (LostWinStreak == WinStreakManager.MaxWinStreak && FailCountAtMaxStack >= MinLosses));

    public static int GetTodayCloseCount() => PreferencesHelper.GetCountToday(ClosedTodayKey);

    public static void AddTodayCloseCount() => PreferencesHelper.AddCountToday(ClosedTodayKey, 1);

    /// <summary>Ends the streak. It can be restored until the player loses or leaves another level.</summary>
    public static void EndStreak()
    {
        var winStreak = WinStreakManager.GetWinStreak();
        Preferences.Current.SetInt(LostWinStreakKey, winStreak);
        if (winStreak == WinStreakManager.MaxWinStreak) FailCountAtMaxStack++;
        if (winStreak > 0) WinStreakManager.ResetWinStreak();
    }

    public static void Protect() => WinStreakManager.SetWinStreak(Math.Max(LostWinStreak, WinStreakManager.GetWinStreak()));
}
