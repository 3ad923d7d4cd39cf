using VelModule.Utility;

namespace Coppermere.Player;

/// <summary>Rewards of which chance gives one, each as often as its weight says.</summary>
public sealed class RewardProbTable(params IReadOnlyList<RewardAndProbInfo> rewards)
{
    public IReadOnlyList<RewardAndProbInfo> Rewards => rewards;

    /// <summary>Null where no reward has a weight.</summary>
    public RewardAndProbInfo? Pick(Random? random = null) =>
        rewards.Any(reward => reward.Probability > 0) ? ProbabilityCalculator.Calculate(rewards, random) as RewardAndProbInfo : null;
}
