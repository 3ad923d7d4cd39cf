using System.Globalization;
using Coppermere.OldToolkit;
using Coppermere.Storage;

namespace Tarnwick;

/// <summary>Calendar with a reward for each day on which the player comes back. Set its rules at each start of the game: they aren't stored.</summary>
public static class DailyReward
{
    private const string DayKey = "TarnwickDailyReward";
    private const string LastClaimKey = "TarnwickDailyRewardDateTime";
    private const string DateFormat = "yyyy/MM/dd HH:mm:ss";
    private const int None = -1;

    /// <summary>Decides when the next reward can be claimed.</summary>
    public enum TIME_TYPE
    {
        /// <summary>24 hours after the last claim.</summary>
        HOUR_24,

        /// <summary>On any date other than that of the last claim.</summary>
        DAY_1,
    }

    /// <summary>The calendar starts again after its last day.</summary>
    public static bool isRepeatDailyReward
    {
        get => CurrentRules.Repeats;
        set => CurrentRules.Repeats = value;
    }

    /// <summary>The next reward waits until the player returns. Otherwise the rewards of missed days are lost.</summary>
    public static bool isProgressive
    {
        get => CurrentRules.IsProgressive;
        set => CurrentRules.IsProgressive = value;
    }

    public static TIME_TYPE timeType
    {
        get => CurrentRules.TimeType;
        set => CurrentRules.TimeType = value;
    }

    /// <summary>Number of days in the calendar.</summary>
    public static int limit
    {
        get => CurrentRules.Days;
        set => CurrentRules.Days = value;
    }

    private static Rules CurrentRules => GameLoop.Current.GetSingleton<Rules>();

    private static DateTime Now => GameLoop.Current.GetSingleton<PlayerTime>().Now;

    private static DateTime? LastClaim =>
        DateTime.TryParseExact(Preferences.Current.GetString(LastClaimKey), DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date
            : null;

    public static bool IsRewardDay() =>
        LastClaim is not { } last || (timeType == TIME_TYPE.HOUR_24 ? last.AddDays(1) < Now : last.Date != Now.Date);

    /// <summary>Returns the day (from 1) whose reward can be claimed now; -1 if the calendar is over. Call <see cref="IsRewardDay"/> first.</summary>
    public static int GetRewardDay()
    {
        Debugger.Assert(IsRewardDay(), "DailyReward.GetRewardDay : IsRewardDay false");
        return isProgressive ? GetProgressiveTypeRewardDay() : GetNotProgressiveTypeRewardDay();
    }

    public static int GetProgressiveTypeRewardDay()
    {
        for (var day = 1; day <= limit; day++)
            if (!HasRecivedReward(day)) return day;
        return Restart();
    }

    public static int GetNotProgressiveTypeRewardDay()
    {
        var claimed = Enumerable.Range(1, limit).LastOrDefault(HasRecivedReward);
        if (LastClaim is not { } last || claimed == 0) return 1;
        var day = claimed + DaysSince(last);
        return day <= limit ? day : Restart();
    }

    /// <summary>Claims the reward of the day that <see cref="GetRewardDay"/> returns. Does nothing if the calendar is over.</summary>
    public static void MarkTodayReward()
    {
        if (GetRewardDay() is var day && (day < 1 || day > limit)) return;
        Preferences.Current.SetInt(DayKey + day, 1);
        Preferences.Current.SetString(LastClaimKey, Now.ToString(DateFormat, CultureInfo.InvariantCulture));
        Preferences.Current.Save();
    }

    public static bool HasRecivedReward(int rewardDay) => Preferences.Current.GetInt(DayKey + rewardDay) > 0;

    public static void ResetRewardDays()
    {
        for (var day = 1; day <= limit; day++) Preferences.Current.SetInt(DayKey + day, 0);
        Preferences.Current.Save();
    }

    private static int Restart()
    {
        if (!isRepeatDailyReward) return None;
        ResetRewardDays();
        return 1;
    }

    // Uses the same rule as IsRewardDay, so that no day is granted twice. With DAY_1, a clock that was set back by days counts as one day.
    private static int DaysSince(DateTime last) => timeType == TIME_TYPE.HOUR_24 ? Math.Max(0, (Now - last).Days)
        : last.Date == Now.Date ? 0
        : Math.Max(1, (Now.Date - last.Date).Days);

    private sealed class Rules
    {
        public bool Repeats { get; set; }
        public bool IsProgressive { get; set; }
        public TIME_TYPE TimeType { get; set; }
        public int Days { get; set; } = 7;
    }
}
