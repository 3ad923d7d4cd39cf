namespace Custom;

/// <summary>Rewards that the player already owns, but that are still flying. Bars count them when they land.</summary>
public sealed class RewardsOnTheWay
{
    private readonly List<RewardInfo> _rewards = [];

    public static RewardsOnTheWay Current => World.Current.GetSingleton<RewardsOnTheWay>();

    public void Add(RewardInfo reward) => _rewards.Add(reward);

    public void Remove(RewardInfo reward) => _rewards.Remove(reward);

    /// <summary>Minutes of unlimited lives that are still flying.</summary>
    public int MinutesOfHearts => _rewards.Sum(reward => reward is { Type: RewardType.TIME, ItemId: Items.Heart or Items.InfiniteHeart } ? reward.Count : 0);

    public int CountOf(string itemId)
    {
        var count = 0;
        foreach (var reward in _rewards)
            if (reward.ItemId == itemId && reward.Type == RewardType.COUNT) count += reward.Count;
        return count;
    }
}
