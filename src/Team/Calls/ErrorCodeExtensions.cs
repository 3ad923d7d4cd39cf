using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef;

public static class ErrorCodeExtensions
{
    private const int Offset = 300; // server codes from 301 to 317 are a DBErrorCode plus this number

    public static DBErrorCode ToDBErrorCode(this ErrorCode code) => code switch
    {
        ErrorCode.None => DBErrorCode.None,
        ErrorCode.InappropriateParameter => DBErrorCode.InappropriateParameter,
        ErrorCode.KickMemberID => DBErrorCode.KickMemberID,
        >= ErrorCode.AlreadyExistUID and <= ErrorCode.TransactionFail => (DBErrorCode)((int)code - Offset),
        _ => DBErrorCode.NoInternetConnection,
    };
}
