using RewardType = VelModule.TeamRef.TeamProtocol.RewardType;

namespace VelModule.TeamRef;

/// <summary>Something that waits for a player.</summary>
/// <param name="RewardType">What it is.</param>
/// <param name="RewardCount">How many.</param>
/// <param name="ReceiveTime">In milliseconds since 1970.</param>
/// <param name="Sender">Whoever it is from.</param>
public sealed record Reward(RewardType RewardType, int RewardCount, long ReceiveTime, string Sender)
{
    public Reward(DataSnapshot snap)
        : this(
            (RewardType)snap.Child("type").ToInt32(), snap.Child("count").ToInt32(), snap.Child("receive_time").ToInt64(), snap.Child("sender").ToStr() ?? "")
    {
    }

    public Reward(TeamProtocol.Reward reward) : this(reward.Type, reward.Count, reward.ReceiveTime, reward.Sender ?? "")
    {
    }
}
