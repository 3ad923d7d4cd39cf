using VelModule.Badge;
using VelModule.TimeUtility;

namespace VelModule.TeamRef;

/// <summary>Badges that lead the player to the team page.</summary>
public sealed partial class TeamDBController
{
    internal const string RequestHeartPath = "team/req_heart";

    private const string SendHeartPath = "team/send_heart";
    private const string JoinRequestPath = "team/join_req";

    private static BadgeManager Badges => BadgeManager.Instance;

    /// <summary>Updates the badge of a message that the player can react to: a request for lives, or, for leaders, a request to join.</summary>
    /// <param name="message">The current state of the message.</param>
    /// <param name="isNew">Only a new message adds a badge, because the player may have seen an older one.</param>
    private void UpdateBadges(ChatMessage message, bool isNew)
    {
        var needsReaction = !NeedTutorial() && message.Type switch
        {
            ChatType.HeartRequest => message.SenderId != MyData.UId && !message.Helpers.Contains(MyData.UId),
            ChatType.JoinRequest => TeamData.Members.TryGetValue(MyData.UId, out var me) && me.IsLeader,
            _ => false,
        };
        if (!needsReaction) RemoveBadges(message.UId);
        else if (!isNew) return;
        else if (message.Type == ChatType.HeartRequest) Badges.AddBadge(DataSource.GetSendHeartBadgeType(), $"{SendHeartPath}/{message.UId}");
        else Badges.AddBadge(DataSource.GetJoinRequestBadgeType(), $"{JoinRequestPath}/{message.UId}");
    }

    /// <summary>Adds a badge if the player can ask for lives. The game removes the badge after the request.</summary>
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
