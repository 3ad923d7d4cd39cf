using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef;

public static class ErrorCodeExtensions
{
    private const int FirstShared = 300; // from this value on, both enums have the same order

    public static DBErrorCode ToDBErrorCode(this ErrorCode code) => code switch
    {
        ErrorCode.None => DBErrorCode.None,
        ErrorCode.InappropriateParameter => DBErrorCode.InappropriateParameter,
        ErrorCode.KickMemberID => DBErrorCode.KickMemberID,
        >= ErrorCode.AlreadyExistUID and <= ErrorCode.TransactionFail => (DBErrorCode)((int)code - FirstShared),
        _ => DBErrorCode.NoInternetConnection,
    };
}
