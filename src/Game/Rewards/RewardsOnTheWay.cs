namespace Custom;

/// <summary>Rewards that the player already owns, but that are still flying. Bars count them when they land.</summary>
public sealed class RewardsOnTheWay
{
    private readonly List<RewardInfo> _rewards = [];

    public static RewardsOnTheWay Current => World.Current.GetSingleton<RewardsOnTheWay>();

    /// <summary>Minutes of unlimited lives that are still flying.</summary>
    public int MinutesOfHearts => _rewards.Sum(reward => reward is { Type: RewardType.TIME, ItemId: Items.Heart or Items.InfiniteHeart } ? reward.Count : 0);

    public void Add(RewardInfo reward) => _rewards.Add(reward);

    public void Remove(RewardInfo reward) => _rewards.Remove(reward);

    /// <summary>Keeps bars from counting rewards that appear on the screen a moment later. Ends when the result is disposed.</summary>
    public IDisposable HoldBack(IReadOnlyList<RewardInfo> rewards) => new HeldBack(this, rewards);

    public int CountOf(string itemId)
    {
        var count = 0;
        foreach (var reward in _rewards)
            if (reward.ItemId == itemId && reward.Type == RewardType.COUNT) count += reward.Count;
        return count;
    }

    private sealed class HeldBack : IDisposable
    {
        private readonly RewardsOnTheWay _all;
        private readonly IReadOnlyList<RewardInfo> _rewards;

        public HeldBack(RewardsOnTheWay all, IReadOnlyList<RewardInfo> rewards)
        {
            (_all, _rewards) = (all, rewards);
            foreach (var reward in rewards) all.Add(reward);
        }

        public void Dispose()
        {
            foreach (var reward in _rewards) _all.Remove(reward);
        }
    }
}
