namespace Tarnwick.MultiPlayer;

/// <summary>Where two players meet, and hear everything that the other one says, in its order.</summary>
public interface IMatchRoom
{
    event Action<byte[]> Received;

    /// <summary>One of the two has gone: true if it is the other one, false if this side has lost its connection.</summary>
    event Action<bool> Left;

    /// <summary>Looks for somebody who wants to play the same.</summary>
    /// <returns>Whether this side is the master; null if it was closed before anybody came.</returns>
    Task<bool?> Open(int gameVariant);

    void Send(byte[] message);

    void Close();
}
