using System.Globalization;
using Utility;

namespace Coppermere.Player;

/// <summary>Players who win new levels in a row on a weekend get more and more boosters on the board of the next new level.</summary>
public sealed class WinStreakManager : EventController
{
    public const int MaxWinStreak = 3;

    private const string WinStreakKey = "WIN_STEAK_COUNT";
    private const string LastWinStreakKey = "LAST_WIN_STEAK_COUNT";
    private const string LastEventEndKey = "LAST_WIN_STEAK_EVENT_END";
    private const string TimerKey = "WIN_STEAK_TIMER";
    private const int Evening = 18; // hour on Friday when the event begins

    public static WinStreakManager Instance => GameLoop.Current.GetSingleton<WinStreakManager>();

    public static bool CanShowEvent => Instance.IsOpen;

    public override bool IsAvailableDay => base.IsAvailableDay && DateTimeWrapper.Now >= GetEventBeginDate();

    /// <summary>Length of the streak that the player was last shown.</summary>
    public static int LastWinStreak
    {
        get => Math.Min(Preferences.Current.GetInt(LastWinStreakKey), GetWinStreak());
        set => Preferences.Current.SetInt(LastWinStreakKey, value);
    }

    public static DateTime GetEventBeginDate() => TimeHelper.GetCurrentWeekDateTime(DayOfWeek.Friday, Evening, 0, 0);

    public static DateTime GetEventEndDate() => TimeHelper.GetNextMonday();

    /// <summary>Returns the key of a timer that runs until the end of the event.</summary>
    public static string GetEventTimer()
    {
        LocalTimerManager.SetTimer(TimerKey, GetEventEndDate());
        return TimerKey;
    }

    public static int GetWinStreak() =>
        CanShowEvent && PreferencesHelper.GetDateTime(LastEventEndKey, default) == GetEventEndDate()
            ? PreferencesHelper.GetCount(WinStreakKey, MaxWinStreak)
            : 0;

    public static void SetWinStreak(int winStreak)
    {
        Preferences.Current.SetInt(WinStreakKey, Math.Clamp(winStreak, 0, MaxWinStreak));
        PreferencesHelper.SetDateTime(LastEventEndKey, GetEventEndDate());
        Preferences.Current.Save();
        Instance.SendRedraw();
    }

    public static void IncreaseWinStreak()
    {
        if (!CanShowEvent) return;
        if (GetWinStreak() == 0) LastWinStreak = 0; // the length that was last shown is from an earlier streak
        SetWinStreak(GetWinStreak() + 1);
    }

    public static void ResetWinStreak() => SetWinStreak(0);

    public override void CountWin(LevelResult result)
    {
        if (result.IsFirstWin) IncreaseWinStreak();
    }

    public override void CountLoss(LevelResult result) => CrownProtection.EndStreak();

    public override void SaveData(UGD data) => data.ws = GetWinStreak();

    public override void LoadData(UGD data) => SetWinStreak(data.lst >= GetEventBeginDate() ? data.ws : 0);

    /// <summary>Returns the name of the crown picture for a win streak. Empty without a streak.</summary>
    public static string GetCrownSpriteName(int winStreak) =>
        winStreak < 1 ? "" : string.Create(CultureInfo.InvariantCulture, $"crown_0{Math.Min(winStreak, MaxWinStreak)}");
}
