namespace Tarnwick.MultiPlayer;

/// <summary>Room for testing a match alone: each message comes back after a second.</summary>
public sealed class MatchEditor101 : IMatchRoom
{
    private const float Delay = 1; // seconds

    public event Action<byte[]>? Received;

    event Action<bool> IMatchRoom.Left { add { } remove { } }

    public async Task<bool?> Open(int gameVariant)
    {
        await GameLoop.Current.Waits.Seconds(Delay);
        return true;
    }

    public void Send(byte[] message) => TaskManager.DoSecondsAfter(() => Received?.Invoke(message), Delay);

    public void Close()
    {
    }
}
