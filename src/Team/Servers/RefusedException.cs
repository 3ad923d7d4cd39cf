using VelModule.TeamRef.EntryProtocol;

namespace VelModule.TeamRef.Servers;

/// <summary>The server doesn't do what it is asked, and nothing that it has begun to do for it stays.</summary>
internal sealed class RefusedException(ErrorCode code, byte[]? answer = null) : Exception($"{code}")
{
    public ErrorCode Code => code;

    /// <summary>What the player is told all the same.</summary>
    public byte[]? Answer => answer;
}
