namespace Tarnwick.MultiPlayer;

/// <summary>Connects two players. Messages arrive in the order in which they were sent.</summary>
public interface IMatchRoom
{
    event Action<byte[]> Received;

    /// <summary>Raised when one player is gone: true for the opponent, false if this side has lost its connection.</summary>
    event Action<bool> Left;

    /// <summary>Waits for an opponent who wants to play the same variant.</summary>
    /// <returns>True if this side is the master. Null if the room was closed before an opponent came.</returns>
    Task<bool?> Open(int gameVariant);

    void Send(byte[] message);

    void Close();
}
