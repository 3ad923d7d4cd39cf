using VelModule.TimeUtility;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>A reward for each day on which the player opens the game, in rounds of seven days. A missed day starts a new round.</summary>
public sealed class DailyRewardManager : EventController
{
    private const string StreakKey = "DAILY_REWARD_STREAK";
    private const string LastGainTimestampKey = "DAILY_REWARD_LAST_RECEIVED_TIMESTAMP_KEY";
    private const string LastReceivedKey = "DAILY_REWARD_LAST_RECEIVED_DATE"; // only written by earlier versions
    private const string ZoneKey = "DAILY_REWARD_LAST_ZONE"; // UTC offset in minutes of the place where the player took the last reward
    private const int MaxZone = 24 * 60;
    private const int EnoughCoins = 80;

    private static readonly long FirstInvalidTimestamp = new DateTime(PreferencesHelper.FirstInvalidYear, 1, 1).ToTimestamp();

    public static DailyRewardManager Instance => GameLoop.Current.GetSingleton<DailyRewardManager>();

    public static bool DidReceivedCurrentReward => DidReceive(DateTimeWrapper.Today);

    /// <summary>Local day of the last reward, in milliseconds since 1970.</summary>
    public static long LastGainTimestamp
    {
        get => PreferencesHelper.GetLong(LastGainTimestampKey, PreferencesHelper.GetDateTime(LastReceivedKey, DateTime.UnixEpoch).ToTimestamp());
        private set => PreferencesHelper.SetLong(LastGainTimestampKey, value);
    }

    public bool CanReceive => IsOpen && !DidReceivedCurrentReward;

    /// <summary>Index of today's reward within its round, from 0.</summary>
    public static int DailyRewardStreak => StreakOn(DateTimeWrapper.Today);

    /// <summary>The player has so few coins that daily rewards include some.</summary>
    public static bool GivesCoins => Wallet.GetItemCount(Items.Coin) < EnoughCoins;

    private static DateTime LastGainDay
    {
        get => LastGainTimestamp is > 0 and var time && time < FirstInvalidTimestamp ? DateTime.SpecifyKind(time.ToDateTime(), default).Date : default;
        set => LastGainTimestamp = value.ToTimestamp();
    }

    private static int LastStreak => PreferencesHelper.GetCount(StreakKey, RewardTables.Days.Count - 1);

    private static int Zone => (int)TimeZoneInfo.Local.GetUtcOffset(DateTimeWrapper.NowUtc).TotalMinutes;

    /// <summary>The current day in the time zone where the player has taken the last reward.</summary>
    private static DateTime TodayInLastZone =>
        DateTimeWrapper.NowUtc.AddMinutes(Math.Clamp(Preferences.Current.GetInt(ZoneKey, Zone), -MaxZone, MaxZone)).Date;

    public override int PendingCount => CanReceive ? 1 : 0;

    public override Status GetCurrentStatus() => base.GetCurrentStatus() is Status.NORMAL ? Status.CLEAR : base.GetCurrentStatus();

    public override void SaveData(UGD data) =>
        (data.ldrg, data.drs) = (LastGainDay, LastStreak);

    public override void LoadData(UGD data)
    {
        Preferences.Current.SetInt(StreakKey, data.drs);
        LastGainDay = data.ldrg.Date;
    }

    /// <summary>Called when a wrong clock was corrected. A reward that was taken for a day that is now in the future counts as today's.</summary>
    internal static void ApplyClockCorrection(ClockCorrection correction) => LastGainDay = correction.MoveDay(LastGainDay);

    public static bool DidReceive(DateTime day) => DaysSinceLast(day) <= 0;

    public static IReadOnlyList<RewardInfo> ReceiveTodayReward() => Receive(DateTimeWrapper.Today);

    /// <summary>Gives the player the rewards for a day, and returns them. Empty if the player has them already.</summary>
    /// <param name="day">Day for which the player has seen the rewards. After a correction of the clock, it may not be today.</param>
    public static IReadOnlyList<RewardInfo> Receive(DateTime day)
    {
        if (DidReceive(day)) return [];
        var streak = StreakOn(day);
        var (first, coins) = RewardTables.Days[streak];
        RewardInfo[] rewards = GivesCoins ? [first, coins] : [first];
        Preferences.Current.SetInt(StreakKey, streak);
        Preferences.Current.SetInt(ZoneKey, Zone);
        LastGainDay = day < DateTimeWrapper.Today ? day : DateTimeWrapper.Today;
        RewardManager.GiveRewards(rewards, "DailyRewardPopup"); // GiveRewards also stores the day of this reward
        Instance.SendRedraw();
        return rewards;
    }

    private static int StreakOn(DateTime day) => DaysSinceLast(day) switch
    {
        <= 0 => LastStreak,
        > 1 when DaysSinceLast(TodayInLastZone) > 1 => 0,
        _ => (LastStreak + 1) % RewardTables.Days.Count, // the streak continues if players have missed a day by crossing the date line
    };

    private static int DaysSinceLast(DateTime day) => (day - LastGainDay).Days;
}
