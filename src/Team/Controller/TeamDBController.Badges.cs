using VelModule.Badge;
using VelModule.TimeUtility;

namespace VelModule.TeamRef;

/// <summary>What calls the player to his team.</summary>
public sealed partial class TeamDBController
{
    internal const string RequestHeartPath = "team/req_heart";

    private const string SendHeartPath = "team/send_heart";
    private const string JoinRequestPath = "team/join_req";

    private static BadgeManager Badges => BadgeManager.Instance;

    /// <summary>He can give a life, or, as the leader, let somebody in.</summary>
    /// <param name="message">As it is now.</param>
    /// <param name="isNew">It calls him. Later he may have looked at it already.</param>
    private void UpdateBadges(ChatMessage message, bool isNew)
    {
        var isWaiting = !NeedTutorial() && message.Type switch
        {
            ChatType.HeartRequest => message.SenderId != MyData.UId && !message.Helpers.Contains(MyData.UId),
            ChatType.JoinRequest => TeamData.Members.TryGetValue(MyData.UId, out var me) && me.IsLeader,
            _ => false,
        };
        if (!isWaiting) RemoveBadges(message.UId);
        else if (!isNew) return;
        else if (message.Type == ChatType.HeartRequest) Badges.AddBadge(DataSource.GetSendHeartBadgeType(), $"{SendHeartPath}/{message.UId}");
        else Badges.AddBadge(DataSource.GetJoinRequestBadgeType(), $"{JoinRequestPath}/{message.UId}");
    }

    /// <summary>He may ask for lives himself. It is for the game to take this one away when he has.</summary>
    private void SuggestHeartRequest()
    {
        if (!HasTeam() || NeedTutorial() || !Delegate.IsAbleToRequestHeart()) return;
        if (!TimerManager.Instance.IsRunning(DataSource.GetTeamRequestHeartCooltimeTimerType()))
            Badges.AddBadge(DataSource.GetRequestHeartBadgeType(), RequestHeartPath);
    }

    private void RemoveBadges(string messageId)
    {
        Badges.RemoveBadge(DataSource.GetSendHeartBadgeType(), $"{SendHeartPath}/{messageId}");
        Badges.RemoveBadge(DataSource.GetJoinRequestBadgeType(), $"{JoinRequestPath}/{messageId}");
    }

    private void ClearBadges()
    {
        Badges.RemoveBadge(DataSource.GetSendHeartBadgeType(), SendHeartPath);
        Badges.RemoveBadge(DataSource.GetJoinRequestBadgeType(), JoinRequestPath);
        Badges.RemoveBadge(DataSource.GetRequestHeartBadgeType(), RequestHeartPath);
    }
}
