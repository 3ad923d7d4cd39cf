namespace Coppermere.Player;

/// <summary>What lies in the chest at the end of an episode: coins, something to start a level with, and a tool.</summary>
public sealed record EpisodeClearReward(RewardInfo Reward1, RewardInfo Reward2, RewardInfo Reward3)
{
    public IReadOnlyList<RewardInfo> All => [Reward1, Reward2, Reward3];
}
