using VelModule.Badge;
using VelModule.TimeUtility;

namespace VelModule.TeamRef;

/// <summary>Data and settings that the team client needs from the game.</summary>
public interface ITeamDataSource
{
    /// <summary>Name of new players.</summary>
    string DefaultUserName { get; }

    /// <summary>Timer that runs until the player can ask for lives again.</summary>
    TimerType GetTeamRequestHeartCooltimeTimerType();

    BadgeType GetRequestHeartBadgeType();

    BadgeType GetJoinRequestBadgeType();

    BadgeType GetSendHeartBadgeType();
}
