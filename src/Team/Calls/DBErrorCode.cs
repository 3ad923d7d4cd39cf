namespace VelModule.TeamRef;

/// <summary>Reason why a request about a team failed.</summary>
public enum DBErrorCode
{
    None = 0,
    AlreadyExistUID = 1,
    NotExistChatID = 2,
    NotExistChatMessageID = 3,
    NotExistTeamID = 4,
    TeamIsFull = 5,
    NotExistUserID = 6,
    PendingJoinRequest = 7,
    AlreadyHasJoinedTeam = 8,
    ChatTypeMismatch = 9,
    AlreadySendHeart = 10,
    ReachMaxHeartSendCount = 11,
    NoAuthority = 12,
    NotExistMemberID = 13,
    UserNotJoinTeam = 14,
    LevelIsNotEnough = 15,

    /// <summary>There was no response, or it couldn't be read.</summary>
    NoInternetConnection = 16,

    TransactionFail = 17,
    InappropriateParameter = 18,

    /// <summary>The player was removed from this team and can't join it again yet.</summary>
    KickMemberID = 19,
}
