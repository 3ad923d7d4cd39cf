using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef;

public static class ErrorCodeExtensions
{
    private const int Offset = 300; // a shared code of the server is the DBErrorCode plus this number

    public static DBErrorCode ToDBErrorCode(this ErrorCode code) => code switch
    {
        ErrorCode.None => DBErrorCode.None,
        ErrorCode.InappropriateParameter => DBErrorCode.InappropriateParameter,
        ErrorCode.KickMemberID => DBErrorCode.KickMemberID,
        >= ErrorCode.AlreadyExistUID and <= ErrorCode.TransactionFail => (DBErrorCode)((int)code - Offset),
        _ => DBErrorCode.NoInternetConnection,
    };
}
