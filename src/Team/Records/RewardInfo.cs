namespace VelModule.TeamRef;

/// <summary>What a prize is.</summary>
public sealed record RewardInfo(RewardInfo.RewardType Type, int Count)
{
    public enum RewardType
    {
        Coin,
        Hammer,
    }
}
