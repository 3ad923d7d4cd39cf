using VelModule.TimeUtility;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>A gift for every day on which the game is played, in rounds of seven. Who misses a day begins a new round.</summary>
public sealed class DailyRewardManager : EventController
{
    private const string StreakKey = "DAILY_REWARD_STREAK";
    private const string LastGainTimestampKey = "DAILY_REWARD_LAST_RECEIVED_TIMESTAMP_KEY";
    private const string LastReceivedKey = "DAILY_REWARD_LAST_RECEIVED_DATE"; // in earlier versions
    private const string ZoneKey = "DAILY_REWARD_LAST_ZONE"; // minutes from universal time to where the last gift was taken
    private const int MostMinutes = 24 * 60;
    private const int EnoughCoins = 80;

    private static readonly long EndOfTime = new DateTime(PreferencesHelper.EndOfTime, 1, 1).ToTimestamp();

    public static DailyRewardManager Instance => GameLoop.Current.The<DailyRewardManager>();

    public static bool DidReceivedCurrentReward => DidReceive(DateTimeWrapper.Today);

    /// <summary>The day of the last gift, in milliseconds since 1970 by the player's calendar.</summary>
    public static long LastGainTimestamp
    {
        get => PreferencesHelper.GetLong(LastGainTimestampKey, PreferencesHelper.GetDateTime(LastReceivedKey, DateTime.UnixEpoch).ToTimestamp());
        private set => PreferencesHelper.SetLong(LastGainTimestampKey, value);
    }

    public bool CanReceive => IsOpen && !DidReceivedCurrentReward;

    /// <summary>Today's day of the round, from 0.</summary>
    public static int DailyRewardStreak => StreakOn(DateTimeWrapper.Today);

    /// <summary>The next gift has coins in it.</summary>
    public static bool GivesCoins => Wallet.GetItemCount(Items.Coin) < EnoughCoins;

    private static DateTime LastGainDay
    {
        get => LastGainTimestamp is > 0 and var time && time < EndOfTime ? DateTime.SpecifyKind(time.ToDateTime(), default).Date : default;
        set => LastGainTimestamp = value.ToTimestamp();
    }

    private static int LastStreak => PreferencesHelper.GetCount(StreakKey, RewardTables.Days.Count - 1);

    private static int Zone => (int)TimeZoneInfo.Local.GetUtcOffset(DateTimeWrapper.NowUtc).TotalMinutes;

    /// <summary>The day that it is now where the last gift was taken.</summary>
    private static DateTime TodayThere =>
        DateTimeWrapper.NowUtc.AddMinutes(Math.Clamp(Preferences.Current.GetInt(ZoneKey, Zone), -MostMinutes, MostMinutes)).Date;

    public override int Waiting => CanReceive ? 1 : 0;

    public override Status GetCurrentStatus() => base.GetCurrentStatus() is Status.NORMAL ? Status.CLEAR : base.GetCurrentStatus();

    public override void SaveData(UGD data) =>
        (data.ldrg, data.drs) = (LastGainDay, LastStreak);

    public override void LoadData(UGD data)
    {
        Preferences.Current.SetInt(StreakKey, data.drs);
        LastGainDay = data.ldrg.Date;
    }

    /// <summary>A gift that was taken in it counts as today's.</summary>
    internal static void Forget(LostFuture future) => LastGainDay = future.MoveDay(LastGainDay);

    public static bool DidReceive(DateTime day) => DaysSinceLast(day) <= 0;

    public static IReadOnlyList<RewardInfo> ReceiveTodayReward() => Receive(DateTimeWrapper.Today);

    /// <summary>Gives the player the rewards of a day, and tells what they were: nothing when he had them.</summary>
    /// <param name="day">The day on which he has seen them. It may have ended since, or be still to come: a wrong clock was put right.</param>
    public static IReadOnlyList<RewardInfo> Receive(DateTime day)
    {
        if (DidReceive(day)) return [];
        var streak = StreakOn(day);
        var (first, coins) = RewardTables.Days[streak];
        RewardInfo[] rewards = GivesCoins ? [first, coins] : [first];
        Preferences.Current.SetInt(StreakKey, streak);
        Preferences.Current.SetInt(ZoneKey, Zone);
        LastGainDay = day < DateTimeWrapper.Today ? day : DateTimeWrapper.Today;
        RewardManager.GiveRewards(rewards, "DailyRewardPopup"); // stores all three at once
        Instance.SendRedraw();
        return rewards;
    }

    private static int StreakOn(DateTime day) => DaysSinceLast(day) switch
    {
        <= 0 => LastStreak,
        > 1 when DaysSinceLast(TodayThere) > 1 => 0,
        _ => (LastStreak + 1) % RewardTables.Days.Count, // also for who has flown over the date line: he never had the day between
    };

    private static int DaysSinceLast(DateTime day) => (day - LastGainDay).Days;
}
