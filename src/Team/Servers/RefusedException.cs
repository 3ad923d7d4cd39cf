using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef.Servers;

/// <summary>Thrown when the server refuses a request. All its changes to the database are rolled back.</summary>
internal sealed class RefusedException(ErrorCode code, byte[]? answer = null) : Exception($"{code}")
{
    public ErrorCode Code => code;

    /// <summary>Message that is sent to the player together with the error code.</summary>
    public byte[]? Answer => answer;
}
