using VelModule.Utility;

namespace Coppermere.Player;

/// <summary>A table of rewards that are drawn at random, according to their weights.</summary>
public sealed class RewardProbTable(params IReadOnlyList<RewardAndProbInfo> rewards)
{
    public IReadOnlyList<RewardAndProbInfo> Rewards => rewards;

    /// <summary>Draws a reward. Null if no reward has a weight.</summary>
    public RewardAndProbInfo? Pick(Random? random = null) =>
        rewards.Any(reward => reward.Probability > 0) ? ProbabilityCalculator.Calculate(rewards, random) as RewardAndProbInfo : null;
}
