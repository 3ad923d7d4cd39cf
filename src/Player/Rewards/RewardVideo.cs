using VelModule.CommonLog;

namespace Coppermere.Player;

/// <summary>Up to three rewarded videos a day. Each one gives coins and a better booster than the last.</summary>
public static class RewardVideo
{
    private const string TodayWatchCountKey = "REWARD_VIDEO_POPUP_TODAY_WATCH_COUNT_KEY";

    public static int TodayWatchCount => PreferencesHelper.GetCountToday(TodayWatchCountKey);

    /// <summary>Another video is available today.</summary>
    public static bool IsAvailable => TodayWatchCount < RewardTables.Videos.Count;

    public static void SaveData(UGD data) => data.fc = TodayWatchCount;

    /// <summary>Raises today's count to that of the saved game, which may come from another device.</summary>
    public static void LoadData(UGD data)
    {
        if (data.lst.Date == DateTimeWrapper.Today && data.fc > TodayWatchCount) PreferencesHelper.AddCountToday(TodayWatchCountKey, data.fc - TodayWatchCount);
    }

    /// <summary>Gives the player the reward for a video, and returns it.</summary>
    /// <param name="video">Index among the videos of its day, from 0. This day may have ended during the video.</param>
    public static IReadOnlyList<RewardInfo> Receive(int video)
    {
        RewardInfo[] rewards = [RewardTables.VideoCoins, RewardTables.Videos[video]];
        PreferencesHelper.AddCountToday(TodayWatchCountKey, 1);
        using var operation = new TallymanTransactionLogger(TallymanStatus.EARN_AD);
        RewardManager.GiveRewards(rewards, "RewardVideoPopup"); // GiveRewards also stores how many videos were watched today
        return rewards;
    }
}
