using System.Text.Json.Nodes;

namespace Tarnwick.MultiPlayer;

/// <summary>
/// A player's place in a database, from when he looks for another one until he leaves; it goes with him. What the other one says
/// is put there, so it is heard even if he goes at once.
/// </summary>
/// <param name="database">Where both are.</param>
/// <param name="game">The path of all who play the same.</param>
/// <param name="heard">Gets what the other one says.</param>
/// <param name="left">Told once when one of the two has gone: true if it is the other one.</param>
internal sealed class Seat(IRealtimeDatabase database, string game, Action<byte[]> heard, Action<bool> left)
{
    // What is in it.
    private const string Other = "other"; // empty while nobody has come
    private const string IsMaster = "isMaster";
    private const string Words = "words"; // by their numbers, from 1

    private const float BetweenTries = 1; // seconds

    private static readonly byte[] Greeting = [];

    private readonly string _name = Guid.NewGuid().ToString("N");
    private readonly TaskCompletionSource<bool?> _isMaster = new();
    private readonly List<IDisposable> _watches = [];
    private Task _doing = Task.CompletedTask;
    private string? _other;
    private int _said; // words
    private int _heard;
    private bool _hasLeft;

    private string Mine => PathOf(_name);

    /// <returns>Whether this player is the master, once there is another one. Null if he leaves before.</returns>
    public Task<bool?> Take()
    {
        Do(async () =>
        {
            await database.RemoveWhenGone(Mine); // first of all: he may be gone at any moment
            await database.Change(game, Join);
            await Watch(IRealtimeDatabase.Connected, OnConnectionChanged);
            await Watch(Mine, OnChanged);
        });
        return _isMaster.Task;
    }

    public void Say(byte[] message)
    {
        if (_hasLeft || _other is not { } other) return;
        var (number, word) = ($"{++_said}", Convert.ToBase64String(message));
        Do(() => database.Change(PathOf(other), seat => seat is null ? null : Put(seat, number, word)));
    }

    public void Leave()
    {
        if (_hasLeft) return;
        _hasLeft = true;
        foreach (var watch in _watches) watch.Dispose();
        Do(Vanish);
        _isMaster.TrySetResult(null);
    }

    private static JsonNode Put(JsonNode seat, string number, string word)
    {
        seat[Words] ??= new JsonObject();
        seat[Words]![number] = word;
        return seat;
    }

    private string PathOf(string name) => $"{game}/{name}";

    /// <summary>One after another: so nobody leaves before he has said everything.</summary>
    private void Do(Func<Task> work) => _doing = DoAfter(_doing, work).Watched();

    private async Task DoAfter(Task before, Func<Task> work)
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

    /// <summary>Who waits is met by whoever comes next, and by nobody else.</summary>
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
            End(byOther: false); // the connection was lost for a moment
            return;
        }
        if ((string)seat[Other]! is { Length: > 0 } other && other != _other) Meet(other, (bool)seat[IsMaster]!);
        while (!_hasLeft && seat[Words]?[$"{_heard + 1}"] is { } word)
        {
            var path = $"{Mine}/{Words}/{++_heard}";
            Guarded.Call(this, me => me.Hear((string)word!));
            Do(() => database.Write(path, null));
        }
    }

    private void Meet(string other, bool isMaster)
    {
        _other = other;
        Do(() => Watch(PathOf(other), seat =>
        {
            if (seat is null) Do(() => Miss(other));
        }));
        if (!isMaster) return; // who has waited may have vanished long ago: he has to greet first
        Say(Greeting);
        _isMaster.TrySetResult(true);
    }

    private void Hear(string word)
    {
        var message = Convert.FromBase64String(word);
        if (message.Length == Greeting.Length) _isMaster.TrySetResult(false);
        else heard(message);
    }

    private async Task Miss(string other)
    {
        var last = await database.Read(Mine);
        if (_hasLeft) return;
        OnChanged(last);
        if (other != _other) return; // another one has come already
        if (_isMaster.Task.IsCompleted) End(byOther: true);
        else await database.Change(game, players => (string?)players?[_name]?[Other] == other ? Join(players) : null);
    }

    private void End(bool byOther)
    {
        if (_hasLeft) return;
        var hasMet = _isMaster.Task.IsCompleted;
        Leave();
        if (hasMet) left(byOther);
    }

    /// <summary>Others have to hear of it, even if nobody answers just now.</summary>
    private async Task Vanish()
    {
        var waits = GameLoop.Current.Waits;
        while (true)
        {
            try
            {
                await database.Write(Mine, null);
                return;
            }
            catch (IOException)
            {
                await waits.RealSeconds(BetweenTries);
            }
        }
    }
}
