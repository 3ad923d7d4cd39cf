using VelModule.Badge;
using VelModule.TimeUtility;

namespace VelModule.TeamRef;

/// <summary>Provides the client with the game's data.</summary>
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
