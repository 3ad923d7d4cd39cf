namespace Coppermere.Player;

/// <summary>Contents of a chest from <see cref="EpisodeClearManager"/>: coins, a booster for the start of a level, and one for use in a level.</summary>
public sealed record EpisodeClearReward(RewardInfo Reward1, RewardInfo Reward2, RewardInfo Reward3)
{
    public IReadOnlyList<RewardInfo> All => [Reward1, Reward2, Reward3];
}
