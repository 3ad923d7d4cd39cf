using Tarnwick;

namespace Coppermere.Player;

/// <summary>Gives the player a chest for winning levels 7, 20, 40, 60 and so on. Except for the first, these levels end an episode.</summary>
public static class EpisodeClearManager
{
    public const int FirstRewardIndex = 7;
    public const int RewardInterval = 20;

    private const string LastRewardKey = "LAST_EPISODE_CLEAR_REWARD_INDEX";

    /// <summary>The highest cleared level when the player opened the last chest.</summary>
    public static int LastEpisodeRewardIndex
    {
        get => Preferences.Current.GetInt(LastRewardKey);
        set => Preferences.Current.SetInt(LastRewardKey, value);
    }

    /// <summary>Number of won levels that count toward the next chest. Reaches <see cref="GetGaugeMax()"/> with the level that gives the chest.</summary>
    public static int GetCurrentGauge() => PlayerInfo.HighestClearedLevelIndex - EndBefore(PlayerInfo.HighestClearedLevelIndex);

    public static int GetGaugeMax() => GetGaugeMax(PlayerInfo.HighestClearedLevelIndex);

    public static int GetGaugeMax(int level) => level switch
    {
        <= FirstRewardIndex => FirstRewardIndex,
        <= RewardInterval => RewardInterval - FirstRewardIndex,
        _ => RewardInterval,
    };

    /// <summary>Whether the player gets a chest for the first win of this level. False if the level has already been won.</summary>
    public static bool IsRewardLevel(int level) => !PlayerInfo.HasCleared(level) && EndBefore(level + 1) == level;

    /// <summary>Whether the player can open a chest after winning this level. An earned chest that wasn't opened is available again at the next win.</summary>
    public static bool IsRewardAvailable(int level) =>
        level == PlayerInfo.HighestClearedLevelIndex && EndBefore(level + 1) > LastEpisodeRewardIndex;

    /// <summary>Has to be called after a win. Gives the player the contents of the chest. Null if there is none.</summary>
    public static EpisodeClearReward? TryToOpenChest(int level)
    {
        if (!IsRewardAvailable(level)) return null;
        var reward = GetNextEpisodeClearReward();
        GiveNextEpisodeClearReward(reward);
        return reward;
    }

    /// <summary>Returns the contents of the chest that the player has just won.</summary>
    public static EpisodeClearReward GetNextEpisodeClearReward() => ChestOf(PlayerInfo.HighestClearedLevelIndex);

    /// <summary>Returns the contents of the next chest from this level on. They are fixed for each player, so they can be shown in advance.</summary>
    public static EpisodeClearReward ChestOf(int level)
    {
        var random = new Random(unchecked((int)(Profile.InstallTime.Ticks / TimeSpan.TicksPerSecond)));
        // Skips a random number for each level up to the previous chest. With a seed for each chest, neighboring chests would get the same rewards.
        for (var passed = 0; passed < EndBefore(level); passed++) random.Next();
        return new(RewardTables.EpisodeCoins.Pick(random)!, RewardTables.EpisodeReadyBoosters.Pick(random)!, RewardTables.EpisodePlayBoosters.Pick(random)!);
    }

    public static void GiveNextEpisodeClearReward(EpisodeClearReward reward)
    {
        LastEpisodeRewardIndex = PlayerInfo.HighestClearedLevelIndex;
        RewardManager.GiveRewards(reward.All, "EpisodeClearPopup");
    }

    /// <summary>Called after <see cref="LevelJournal.Restore"/>. Players get no chests for episodes that were completed in this way.</summary>
    public static void SkipChests() => LastEpisodeRewardIndex = Math.Max(LastEpisodeRewardIndex, PlayerInfo.HighestClearedLevelIndex);

    /// <summary>After loading a game with less progress, makes the chests after this progress available again.</summary>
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
