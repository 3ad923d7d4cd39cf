namespace VelModule.TeamRef;

/// <summary>Type and amount of a prize.</summary>
public sealed record RewardInfo(RewardInfo.RewardType Type, int Count)
{
    public enum RewardType
    {
        Coin,
        Hammer,
    }
}
