using VelModule.Badge;
using VelModule.TimeUtility;

namespace VelModule.TeamRef;

/// <summary>What the client has to know of the game that it belongs to.</summary>
public interface ITeamDataSource
{
    /// <summary>The name of players who come for the first time.</summary>
    string DefaultUserName { get; }

    /// <summary>Runs while the player has to wait before he asks for lives again.</summary>
    TimerType GetTeamRequestHeartCooltimeTimerType();

    BadgeType GetRequestHeartBadgeType();

    BadgeType GetJoinRequestBadgeType();

    BadgeType GetSendHeartBadgeType();
}
