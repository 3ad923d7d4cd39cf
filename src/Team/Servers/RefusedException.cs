using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef.Servers;

/// <summary>Thrown when the server refuses a request. All changes that the request has made to the database are rolled back.</summary>
internal sealed class RefusedException(ErrorCode code, byte[]? response = null) : Exception($"{code}")
{
    public ErrorCode Code => code;

    /// <summary>Response message that is sent together with the error code. Null if there is none.</summary>
    public byte[]? Response => response;
}
