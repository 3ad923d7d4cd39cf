namespace Custom;

/// <summary>What the player owns already and hasn't seen arrive: bars count it when it lands.</summary>
public sealed class RewardsOnTheWay
{
    private readonly List<RewardInfo> _rewards = [];

    public static RewardsOnTheWay Current => World.Current.The<RewardsOnTheWay>();

    public void Add(RewardInfo reward) => _rewards.Add(reward);

    public void Remove(RewardInfo reward) => _rewards.Remove(reward);

    /// <summary>Things or minutes.</summary>
    public int CountOf(string itemId, RewardType type = RewardType.COUNT)
    {
        var count = 0;
        foreach (var reward in _rewards)
            if (reward.ItemId == itemId && reward.Type == type) count += reward.Count;
        return count;
    }
}
