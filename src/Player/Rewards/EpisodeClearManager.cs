using Tarnwick;

namespace Coppermere.Player;

/// <summary>Episodes of the road end with the levels 7, 20, 40, 60 and so on. Who clears one for the first time finds a chest.</summary>
public static class EpisodeClearManager
{
    public const int FirstRewardIndex = 7;
    public const int RewardInterval = 20;

    private const string LastRewardKey = "LAST_EPISODE_CLEAR_REWARD_INDEX";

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

    /// <summary>After a win. Gives the player what lies in the chest; null when there is none.</summary>
    public static EpisodeClearReward? TryToOpenChest(int level)
    {
        if (!IsRewardAvailable(level)) return null;
        var reward = GetNextEpisodeClearReward();
        GiveNextEpisodeClearReward(reward);
        return reward;
    }

    /// <summary>What the player finds who has just come to the end of an episode.</summary>
    public static EpisodeClearReward GetNextEpisodeClearReward() => ChestOf(PlayerInfo.HighestClearedLevelIndex);

    /// <summary>What lies in the chest of a level's episode. Chance has filled it long before the player comes there, so he can be told.</summary>
    public static EpisodeClearReward ChestOf(int level)
    {
        var random = new Random(unchecked((int)(Profile.InstallTime.Ticks / TimeSpan.TicksPerSecond)));
        for (var passed = 0; passed < EndBefore(level); passed++) random.Next(); // with a seed for each, neighbours would be alike
        return new(RewardTables.EpisodeCoins.Pick(random)!, RewardTables.EpisodeReadyBoosters.Pick(random)!, RewardTables.EpisodePlayBoosters.Pick(random)!);
    }

    public static void GiveNextEpisodeClearReward(EpisodeClearReward reward)
    {
        LastEpisodeRewardIndex = PlayerInfo.HighestClearedLevelIndex;
        RewardManager.GiveRewards(reward.All, "EpisodeClearPopup");
    }

    /// <summary>Levels were written down that the player hasn't played here: their chests lie behind him too.</summary>
    public static void LeaveChestsBehind() => LastEpisodeRewardIndex = Math.Max(LastEpisodeRewardIndex, PlayerInfo.HighestClearedLevelIndex);

    /// <summary>Chests that lie ahead again can be opened again.</summary>
    public static void LoadData(UGD data)
    {
        if (LastEpisodeRewardIndex > data.hcli) LastEpisodeRewardIndex = EndBefore(data.hcli + 1);
    }

    private static int EndBefore(int level) => level switch
    {
        <= FirstRewardIndex => 0,
        <= RewardInterval => FirstRewardIndex,
        _ => (level - 1) / RewardInterval * RewardInterval,
    };
}
