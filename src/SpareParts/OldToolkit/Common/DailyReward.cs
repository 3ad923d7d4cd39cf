using System.Globalization;
using Coppermere.OldToolkit;
using Coppermere.Storage;

namespace Tarnwick;

/// <summary>A calendar with a reward for each day on which the player comes. It is set up before it is asked.</summary>
public static class DailyReward
{
    private const string DayKey = "TarnwickDailyReward";
    private const string LastClaimKey = "TarnwickDailyRewardDateTime";
    private const string Form = "yyyy/MM/dd HH:mm:ss";
    private const int None = -1;

    /// <summary>When the next reward may be claimed.</summary>
    public enum TIME_TYPE
    {
        /// <summary>A day after the last one, to the minute.</summary>
        HOUR_24,

        /// <summary>On any other date.</summary>
        DAY_1,
    }

    /// <summary>After the last day it begins anew.</summary>
    public static bool isRepeatDailyReward
    {
        get => Here.Repeats;
        set => Here.Repeats = value;
    }

    /// <summary>The next day waits for the player. Otherwise days on which he stays away are lost.</summary>
    public static bool isProgressive
    {
        get => Here.IsProgressive;
        set => Here.IsProgressive = value;
    }

    public static TIME_TYPE timeType
    {
        get => Here.TimeType;
        set => Here.TimeType = value;
    }

    /// <summary>The days of the calendar.</summary>
    public static int limit
    {
        get => Here.Days;
        set => Here.Days = value;
    }

    private static Rules Here => GameLoop.Current.The<Rules>();

    private static DateTime Now => GameLoop.Current.The<PlayerTime>().Now;

    private static DateTime? LastClaim =>
        DateTime.TryParseExact(Preferences.Current.GetString(LastClaimKey), Form, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
            ? date
            : null;

    public static bool IsRewardDay() =>
        LastClaim is not { } last || (timeType == TIME_TYPE.HOUR_24 ? last.AddDays(1) < Now : last.Date != Now.Date);

    /// <summary>The day of the calendar that can be claimed now, from 1; -1 if none is left.</summary>
    public static int GetRewardDay()
    {
        Debugger.Assert(IsRewardDay(), "DailyReward.GetRewardDay : IsRewardDay false");
        return isProgressive ? GetProgressiveTypeRewardDay() : GetNotProgressiveTypeRewardDay();
    }

    public static int GetProgressiveTypeRewardDay()
    {
        for (var day = 1; day <= limit; day++)
            if (!HasRecivedReward(day)) return day;
        return StartAnew();
    }

    public static int GetNotProgressiveTypeRewardDay()
    {
        var claimed = Enumerable.Range(1, limit).LastOrDefault(HasRecivedReward);
        if (LastClaim is not { } last || claimed == 0) return 1;
        var day = claimed + DaysSince(last);
        return day <= limit ? day : StartAnew();
    }

    /// <summary>Marks the day that <see cref="GetRewardDay"/> tells, if there is one.</summary>
    public static void MarkTodayReward()
    {
        if (GetRewardDay() is var day && (day < 1 || day > limit)) return;
        Preferences.Current.SetInt(DayKey + day, 1);
        Preferences.Current.SetString(LastClaimKey, Now.ToString(Form, CultureInfo.InvariantCulture));
        Preferences.Current.Save();
    }

    public static bool HasRecivedReward(int rewardDay) => Preferences.Current.GetInt(DayKey + rewardDay) > 0;

    public static void ResetRewardDays()
    {
        for (var day = 1; day <= limit; day++) Preferences.Current.SetInt(DayKey + day, 0);
        Preferences.Current.Save();
    }

    private static int StartAnew()
    {
        if (!isRepeatDailyReward) return None;
        ResetRewardDays();
        return 1;
    }

    // By the rule that says when a reward is due, so that no day is granted twice. A clock that was set back counts as one day.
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
