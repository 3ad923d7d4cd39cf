namespace Tarnwick.MultiPlayer;

/// <summary>Finds an opponent among all players connected to the same database. The player who came first decides when the game is over.</summary>
public sealed class DatabaseRoom(IRealtimeDatabase database) : IMatchRoom
{
    private Seat? _seat;

    public event Action<byte[]>? Received;

    public event Action<bool>? Left;

    public Task<bool?> Open(int gameVariant)
    {
        Close();
        _seat = new(database, $"matches/{gameVariant}", message => Received?.Invoke(message), byOther => Left?.Invoke(byOther));
        return _seat.Take();
    }

    public void Send(byte[] message) => _seat?.Send(message);

    public void Close() => _seat?.Leave();
}
