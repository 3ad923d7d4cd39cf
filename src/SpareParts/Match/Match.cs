namespace Tarnwick.MultiPlayer;

/// <summary>
/// Game of two players: both get ready, play, and may play again. One of them is the master, who decides when the game is
/// over, so that it ends only once and in the same way for both.
/// </summary>
public sealed class Match
{
    private readonly IMatchRoom _room;
    private readonly MatchFormat _format;
    private TaskCompletionSource<ReadyPacket?>? _ready;
    private TaskCompletionSource<bool>? _rematch;
    private bool? _myAnswer;
    private bool? _theirAnswer;
    private int _openings;

    /// <param name="messages">Types of the records that the game sends. Numbers and texts are always allowed.</param>
    public Match(IMatchRoom room, params IEnumerable<Type> messages)
    {
        _room = room;
        _format = new([typeof(ReadyPacket), .. messages]);
        room.Received += OnReceived;
        room.Left += Close;
    }

    public event Action<object>? OnSend;

    /// <summary>Raised when the opponent has sent a message during the game.</summary>
    public event Action<object>? OnRecv;

    /// <summary>Raised when the game is over, with the final message of the player who finished first.</summary>
    public event Action<object>? OnFin;

    /// <summary>Raised when the match is closed. Passes true if the opponent left first.</summary>
    public event Action<bool>? OnClose;

    public enum STATE { NONE, OPEN, OPENED, READY, PLAY, FIN, REMATCH }

    public STATE State { get; private set; }

    /// <summary>There is an opponent.</summary>
    public bool IsOpen => State >= STATE.OPENED;

    /// <summary>This side decides when the game is over.</summary>
    public bool IsMaster { get; private set; }

    /// <summary>Data that the opponent sent when they were ready; null until then.</summary>
    public ReadyPacket? Opponent { get; private set; }

    /// <returns>True if an opponent has come.</returns>
    public async Task<bool> Open(int gameVariant)
    {
        Expect(STATE.NONE);
        State = STATE.OPEN;
        var opening = ++_openings;
        var isMaster = await _room.Open(gameVariant);
        if (State != STATE.OPEN || opening != _openings) return false; // the match was closed while it waited for an opponent
        (State, IsMaster) = (isMaster is null ? STATE.NONE : STATE.OPENED, isMaster == true);
        return isMaster is not null;
    }

    /// <returns>Data that the opponent sends when they are ready, too; null if they leave before that.</returns>
    public Task<ReadyPacket?> Ready(object? userData, object? message)
    {
        Expect(STATE.OPENED);
        State = STATE.READY;
        var ready = _ready = new();
        Begin(); // starts the game if the opponent is ready; must come before sending, because the opponent may answer at once
        Send(PACKET.READY, new ReadyPacket(userData, message));
        return ready.Task;
    }

    public void Send(object message)
    {
        Send(PACKET.PLAY, message);
        OnSend?.Invoke(message);
    }

    /// <summary>Call this when the player has finished the game. The master then ends the game for both.</summary>
    public void Fin(object packet)
    {
        Expect(STATE.PLAY);
        Send(IsMaster ? PACKET.FIN : PACKET.REQFIN, packet);
        if (IsMaster) End(packet);
    }

    /// <summary>Sends this player's answer and waits for the opponent's. Call this once after each game: a second call may answer for the next one.</summary>
    /// <returns>True if both want to play again. Both must then call <see cref="Ready"/> again.</returns>
    public Task<bool> ReMatch(bool answer)
    {
        Expect(STATE.FIN);
        State = STATE.REMATCH;
        _myAnswer = answer;
        var rematch = _rematch = new();
        Decide();
        Send(PACKET.REMATCH, answer ? 1 : 2);
        return rematch.Task;
    }

    /// <param name="opponent">The opponent left first.</param>
    public void Close(bool opponent = false)
    {
        if (State == STATE.NONE) return;
        State = STATE.NONE;
        ResetRound();
        _room.Close();
        OnClose?.Invoke(opponent);
        _ready?.TrySetResult(null);
        _rematch?.TrySetResult(false);
    }

    private void OnReceived(byte[] bytes)
    {
        if (_format.Read(bytes) is not var (command, message)) return;
        switch (command)
        {
            case PACKET.READY when message is ReadyPacket packet && State != STATE.NONE:
                Opponent = packet;
                Begin();
                break;
            case PACKET.PLAY:
                OnRecv?.Invoke(message);
                break;
            case PACKET.FIN when !IsMaster:
                End(message);
                break;
            case PACKET.REQFIN when IsMaster && State == STATE.PLAY:
                Fin(message);
                break;
            case PACKET.REMATCH when message is 1 or 2:
                _theirAnswer = message is 1;
                Decide();
                break;
            default:
                Debugger.Verbose($"Match: ignored {command}, which is too late or invalid.");
                break;
        }
    }

    private void Begin()
    {
        if (State != STATE.READY || Opponent is null) return;
        State = STATE.PLAY;
        _ready?.TrySetResult(Opponent);
    }

    private void End(object packet)
    {
        if (State != STATE.PLAY) return;
        State = STATE.FIN;
        OnFin?.Invoke(packet);
    }

    private void Decide()
    {
        if (_myAnswer is not { } mine || _theirAnswer is not { } theirs) return;
        State = STATE.OPENED;
        ResetRound();
        _rematch?.TrySetResult(mine && theirs);
    }

    private void ResetRound() => (Opponent, _myAnswer, _theirAnswer) = (null, null, null);

    private void Send(PACKET command, object message) => _room.Send(_format.Write(command, message));

    private void Expect(STATE state) => Debugger.Assert(State == state, $"Match: the state must be {state}, but it is {State}.");
}
