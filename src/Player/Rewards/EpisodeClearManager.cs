namespace Coppermere.Player;

/// <summary>Episodes of the road end with the levels 7, 20, 40, 60 and so on. Who clears one for the first time finds a chest.</summary>
public static class EpisodeClearManager
{
    public const int FirstRewardIndex = 7;
    public const int RewardInterval = 20;

    private const string LastRewardKey = "LAST_EPISODE_CLEAR_REWARD_INDEX";

    private static readonly RewardProbTable Coins =
        new(Of("coin", 24, 5), Of("coin", 22, 7), Of("coin", 20, 9), Of("coin", 18, 12), Of("coin", 16, 14));

    private static readonly RewardProbTable ReadyBoosters = new(Of("liner", 16), Of("bomb", 15), Of("rainbow", 15));

    private static readonly RewardProbTable PlayBoosters = new(Of("hammer", 15), Of("hmissile", 12), Of("vmissile", 12), Of("swap", 15));

    /// <summary>How far the player was when he took the last chest.</summary>
    public static int LastEpisodeRewardIndex
    {
        get => Preferences.Current.GetInt(LastRewardKey);
        set => Preferences.Current.SetInt(LastRewardKey, value);
    }

    /// <summary>Levels that are cleared in the player's episode; all of them at its end.</summary>
    public static int GetCurrentGauge() => PlayerInfo.HighestClearedLevelIndex - EndBefore(PlayerInfo.HighestClearedLevelIndex);

    public static int GetGaugeMax() => GetGaugeMax(PlayerInfo.HighestClearedLevelIndex);

    /// <summary>How many levels there are in a level's episode.</summary>
    public static int GetGaugeMax(int level) => level switch
    {
        <= FirstRewardIndex => FirstRewardIndex,
        <= RewardInterval => RewardInterval - FirstRewardIndex,
        _ => RewardInterval,
    };

    /// <summary>A chest still waits there.</summary>
    public static bool IsRewardLevel(int level) => !PlayerInfo.HasCleared(level) && EndBefore(level + 1) == level;

    /// <summary>After a win. A chest that the player has earned and not opened waits for his next one.</summary>
    public static bool IsRewardAvailable(int level) =>
        level == PlayerInfo.HighestClearedLevelIndex && EndBefore(level + 1) > LastEpisodeRewardIndex;

    public static EpisodeClearReward GetNextEpisodeClearReward(Random? random = null) =>
        new(Coins.Pick(random)!, ReadyBoosters.Pick(random)!, PlayBoosters.Pick(random)!);

    public static void GiveNextEpisodeClearReward(EpisodeClearReward reward)
    {
        LastEpisodeRewardIndex = PlayerInfo.HighestClearedLevelIndex;
        RewardManager.GiveRewards(reward.All, "EpisodeClearPopup");
    }

    private static int EndBefore(int level) => level switch
    {
        <= FirstRewardIndex => 0,
        <= RewardInterval => FirstRewardIndex,
        _ => (level - 1) / RewardInterval * RewardInterval,
    };

    private static RewardAndProbInfo Of(string itemId, int weight, int count = 1) => new(RewardType.COUNT, itemId, count, weight);
}
