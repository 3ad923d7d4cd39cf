namespace VelModule.TeamRef;

public sealed record TeamMember(bool IsLeader, int WeeklyHeartCount, string UserId, string UserName, int Level)
{
    public TeamMember(DataSnapshot snap)
        : this(
            snap.Child("is_leader").ToBoolean(), snap.Child("weekly_heart_count").ToInt32(), snap.Child("user_id").ToStr() ?? "",
            snap.Child("user_name").ToStr() ?? "", snap.Child("level").ToInt32()) =>
        IsOnline = snap.Child("connected").Exists;

    public TeamMember(TeamProtocol.TeamMember member)
        : this(member.IsLeader, member.WeeklyHeartCount, member.UserId ?? "", member.UserName ?? "", member.Level)
    {
    }

    public bool IsOnline { get; init; }
}
