using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>What one day brings.</summary>
/// <param name="Reward1">Always.</param>
/// <param name="Reward2">Coins, for players who need them.</param>
public sealed record DailyReward(RewardInfo Reward1, RewardInfo Reward2);

/// <summary>A gift for every day on which the game is played, in rounds of seven. Who misses a day begins a new round.</summary>
public sealed class DailyRewardManager : EventController
{
    private const string StreakKey = "DAILY_REWARD_STREAK";
    private const string LastReceivedKey = "DAILY_REWARD_LAST_RECEIVED_DATE";
    private const int EnoughCoins = 80;

    public static DailyRewardManager Instance => GameLoop.Current.The<DailyRewardManager>();

    public static bool DidReceivedCurrentReward => DaysSinceLast <= 0;

    public bool CanReceive => IsOpen && !DidReceivedCurrentReward;

    /// <summary>Today's day of the round, from 0.</summary>
    public static int DailyRewardStreak => DaysSinceLast switch
    {
        <= 0 => Preferences.Current.GetInt(StreakKey),
        1 => (Preferences.Current.GetInt(StreakKey) + 1) % RewardTables.Days.Count,
        _ => 0,
    };

    /// <summary>The next gift has coins in it.</summary>
    public static bool GivesCoins => Wallet.GetItemCount(Items.Coin) < EnoughCoins;

    private static int DaysSinceLast => (DateTimeWrapper.Today - PreferencesHelper.GetDateTime(LastReceivedKey, default).Date).Days;

    public override Status GetCurrentStatus() =>
        !Plan.IsAvailableLevel ? Status.NOT_AVAILABLE_LEVEL : !IsAvailableDay ? Status.NOT_AVAILABLE_DATE : DidReceivedCurrentReward ? Status.CLEAR : Status.CLAIM;

    public override void SaveData(UGD data) =>
        (data.ldrg, data.drs) = (PreferencesHelper.GetDateTime(LastReceivedKey, default), Preferences.Current.GetInt(StreakKey));

    public override void LoadData(UGD data)
    {
        Preferences.Current.SetInt(StreakKey, data.drs);
        PreferencesHelper.SetDateTime(LastReceivedKey, data.ldrg.Date);
    }

    /// <summary>Gives the player today's rewards, and tells what they were: nothing when he had them.</summary>
    public static IReadOnlyList<RewardInfo> ReceiveTodayReward()
    {
        if (DidReceivedCurrentReward) return [];
        var day = DailyRewardStreak;
        var (first, coins) = RewardTables.Days[day];
        RewardInfo[] rewards = GivesCoins ? [first, coins] : [first];
        Preferences.Current.SetInt(StreakKey, day);
        PreferencesHelper.SetDateTime(LastReceivedKey, DateTimeWrapper.Today);
        RewardManager.GiveRewards(rewards, "DailyRewardPopup"); // stores all three at once
        return rewards;
    }
}
