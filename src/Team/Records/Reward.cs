using RewardType = VelModule.TeamRef.TeamProtocol.RewardType;

namespace VelModule.TeamRef;

/// <summary>Reward that a player hasn't received yet.</summary>
/// <param name="ReceiveTime">Unix time in milliseconds.</param>
/// <param name="Sender">Name of the player who sent it.</param>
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
