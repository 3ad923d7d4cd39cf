namespace Tarnwick.MultiPlayer;

/// <summary>Where two players meet, and hear everything that the other one says, in its order.</summary>
public interface IMatchRoom
{
    event Action<byte[]> Received;

    /// <summary>The other one has gone.</summary>
    event Action Left;

    /// <summary>Looks for somebody who wants to play the same.</summary>
    /// <returns>Whether this side is the master; null if nobody has come.</returns>
    Task<bool?> Open(int gameVariant);

    void Send(byte[] message);

    void Close();
}
