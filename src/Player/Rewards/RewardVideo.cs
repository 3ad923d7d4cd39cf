using VelModule.CommonLog;

namespace Coppermere.Player;

/// <summary>Three films a day, each with coins and a better booster than the one before.</summary>
public static class RewardVideo
{
    private const string TodayWatchCountKey = "REWARD_VIDEO_POPUP_TODAY_WATCH_COUNT_KEY";

    public static int TodayWatchCount => PreferencesHelper.GetCountToday(TodayWatchCountKey);

    /// <summary>There is one more today.</summary>
    public static bool IsLeft => TodayWatchCount < RewardTables.Films.Count;

    public static void SaveData(UGD data) => data.fc = TodayWatchCount;

    /// <summary>None pays here that has paid elsewhere today.</summary>
    public static void LoadData(UGD data)
    {
        if (data.lst.Date == DateTimeWrapper.Today && data.fc > TodayWatchCount) PreferencesHelper.AddCountToday(TodayWatchCountKey, data.fc - TodayWatchCount);
    }

    /// <summary>Gives the player what the film that he has just seen brings, and tells what it was.</summary>
    /// <param name="film">Which of its day it was, from 0: that day may have ended meanwhile.</param>
    public static IReadOnlyList<RewardInfo> Receive(int film)
    {
        RewardInfo[] rewards = [RewardTables.FilmCoins, RewardTables.Films[film]];
        PreferencesHelper.AddCountToday(TodayWatchCountKey, 1);
        using var operation = new TallymanTransactionLogger(TallymanStatus.EARN_AD);
        RewardManager.GiveRewards(rewards, "RewardVideoPopup"); // stores the count as well
        return rewards;
    }
}
