using System.Text.Json.Nodes;

namespace Tarnwick.MultiPlayer;

/// <summary>
/// A player's entry in the database, from the search for an opponent until the player leaves. The opponent writes messages
/// into this entry, so that they arrive even if the opponent leaves at once.
/// </summary>
/// <param name="database">Database that both players are connected to.</param>
/// <param name="game">Path of the entries of everybody who plays the same game.</param>
/// <param name="onMessage">Receives the opponent's messages.</param>
/// <param name="onLeft">Called if the match ends because a player is gone: true for the opponent, false if this player has lost the connection.</param>
internal sealed class Seat(IRealtimeDatabase database, string game, Action<byte[]> onMessage, Action<bool> onLeft)
{
    // Names of the fields in a player's database entry.
    private const string Other = "other"; // ID of the opponent; empty while the player has none
    private const string IsMaster = "isMaster";
    private const string Messages = "words"; // messages from the opponent by sequence number, from 1

    private const float RetryInterval = 1; // seconds

    private static readonly byte[] Greeting = [];

    private readonly string _name = Guid.NewGuid().ToString("N");
    private readonly TaskCompletionSource<bool?> _isMaster = new();
    private readonly List<IDisposable> _watches = [];
    private Task _lastTask = Task.CompletedTask;
    private string? _other;
    private int _sent; // number of messages sent to the opponent
    private int _received;
    private bool _hasLeft;

    private string EntryPath => PathOf(_name);

    /// <returns>True if this player is the master, once there is an opponent. Null if the player leaves before that.</returns>
    public Task<bool?> Take()
    {
        Enqueue(async () =>
        {
            await database.RemoveOnDisconnect(EntryPath); // set up before the entry exists, because the connection may break at any moment
            await database.Change(game, Join);
            await Watch(IRealtimeDatabase.Connected, OnConnectionChanged);
            await Watch(EntryPath, OnChanged);
        });
        return _isMaster.Task;
    }

    public void Send(byte[] message)
    {
        if (_hasLeft || _other is not { } other) return;
        var (number, text) = ($"{++_sent}", Convert.ToBase64String(message));
        Enqueue(() => database.Change(PathOf(other), seat => seat is null ? null : Put(seat, number, text)));
    }

    public void Leave()
    {
        if (_hasLeft) return;
        _hasLeft = true;
        foreach (var watch in _watches) watch.Dispose();
        Enqueue(RemoveEntry);
        _isMaster.TrySetResult(null);
    }

    private static JsonNode Put(JsonNode seat, string number, string text)
    {
        seat[Messages] ??= new JsonObject();
        seat[Messages]![number] = text;
        return seat;
    }

    private string PathOf(string name) => $"{game}/{name}";

    /// <summary>Runs tasks one after another, so that all messages are sent before the player leaves.</summary>
    private void Enqueue(Func<Task> work) => _lastTask = RunAfter(_lastTask, work).LogErrors();

    private async Task RunAfter(Task before, Func<Task> work)
    {
        await before;
        try
        {
            await work();
        }
        catch (IOException error)
        {
            Debugger.Info($"The match is over: {error.Message}");
            End(byOther: false);
        }
    }

    /// <summary>Pairs this player with a waiting one. If nobody is waiting, adds this player's entry, so that the next player can join them.</summary>
    private JsonNode? Join(JsonNode? players)
    {
        if (_hasLeft) return null;
        var all = players as JsonObject ?? [];
        var (waiting, seat) = all.FirstOrDefault(player => IsFree(player.Value));
        if (seat is not null) seat[Other] = _name;
        all[_name] = new JsonObject { [Other] = waiting ?? "", [IsMaster] = seat is null };
        return all;
    }

    private static bool IsFree(JsonNode? seat) => seat is JsonObject && seat[Other] is JsonValue other && other.TryGetValue<string>(out var name) && name == "";

    private async Task Watch(string path, Action<JsonNode?> changed)
    {
        var watch = await database.Watch(path, value =>
        {
            if (!_hasLeft) changed(value);
        });
        if (_hasLeft) watch.Dispose();
        else _watches.Add(watch);
    }

    private void OnConnectionChanged(JsonNode? isConnected)
    {
        if (!(bool)isConnected!) End(byOther: false);
    }

    private void OnChanged(JsonNode? seat)
    {
        if (seat is null)
        {
            End(byOther: false); // the connection was lost for a moment, so the database has removed this player's entry, and the match is over
            return;
        }
        if ((string)seat[Other]! is { Length: > 0 } other && other != _other) OnOpponentFound(other, (bool)seat[IsMaster]!);
        while (!_hasLeft && seat[Messages]?[$"{_received + 1}"] is { } text)
        {
            var path = $"{EntryPath}/{Messages}/{++_received}";
            Guarded.Call(this, me => me.Receive((string)text!));
            Enqueue(() => database.Write(path, null));
        }
    }

    private void OnOpponentFound(string other, bool isMaster)
    {
        _other = other;
        Enqueue(() => Watch(PathOf(other), seat =>
        {
            if (seat is null) Enqueue(() => OnOpponentGone(other));
        }));
        if (!isMaster) return; // this player waits for the master's greeting, because the master may be long gone
        Send(Greeting);
        _isMaster.TrySetResult(true);
    }

    private void Receive(string text)
    {
        var message = Convert.FromBase64String(text);
        if (message.Length == Greeting.Length) _isMaster.TrySetResult(false);
        else onMessage(message);
    }

    private async Task OnOpponentGone(string other)
    {
        var last = await database.Read(EntryPath);
        if (_hasLeft) return;
        OnChanged(last);
        if (other != _other) return; // this player already has another opponent
        if (_isMaster.Task.IsCompleted) End(byOther: true);
        else await database.Change(game, players => (string?)players?[_name]?[Other] == other ? Join(players) : null);
    }

    private void End(bool byOther)
    {
        if (_hasLeft) return;
        var hasMet = _isMaster.Task.IsCompleted;
        Leave();
        if (hasMet) onLeft(byOther);
    }

    /// <summary>Retries until it succeeds, because the opponent must learn that this player has left.</summary>
    private async Task RemoveEntry()
    {
        var waits = GameLoop.Current.Waits;
        while (true)
        {
            try
            {
                await database.Write(EntryPath, null);
                return;
            }
            catch (IOException)
            {
                await waits.RealSeconds(RetryInterval);
            }
        }
    }
}
