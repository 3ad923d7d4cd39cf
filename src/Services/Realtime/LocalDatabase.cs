using System.Text.Json.Nodes;

namespace Tarnwick;

/// <summary>Stands in for a player's connection with a database on a server. With a tree of its own it forgets all at the end.</summary>
public sealed class LocalDatabase : IRealtimeDatabase
{
    private const float BetweenLooks = 1; // seconds, for what other programs do
    private const int LooksBetweenFarewells = 10;

    private readonly string _guest = Guid.NewGuid().ToString("N");
    private readonly DataTree _tree;
    private readonly List<Watcher> _watchers = [];
    private bool _isConnected = true;
    private bool _isFollowing;
    private bool _hasLeft; // by himself

    /// <param name="tree">Shared with others.</param>
    public LocalDatabase(DataTree? tree = null)
    {
        _tree = tree ?? new();
        _tree.Changed += OnChanged;
    }

    public async Task<JsonNode?> Read(string path)
    {
        CheckConnection();
        return await _tree.Read(path);
    }

    public Task Write(string path, JsonNode? value) => Visit(visit => Write(visit, path, value));

    public Task<bool> Change(string path, Func<JsonNode?, JsonNode?> change) => Visit(visit =>
    {
        if (change(visit.Read(path)?.DeepClone()) is not { } value) return false;
        visit.Write(path, value);
        return true;
    });

    public async Task<IDisposable> Watch(string path, Action<JsonNode?> changed)
    {
        if (_isConnected) await TryCatchUp();
        var watcher = new Watcher(this, path, changed);
        lock (_watchers) _watchers.Add(watcher);
        watcher.Tell();
        Follow(GameLoop.Current.Waits).Forget();
        return watcher;
    }

    public async Task RemoveWhenGone(string path)
    {
        if (_hasLeft)
        {
            await _tree.Visit(visit => Write(visit, path, null)); // he has quit while somebody was told that he is here
            return;
        }
        CheckConnection();
        await _tree.RemoveWhenGone(_guest, path);
    }

    /// <summary>The player closes the game, or his network fails.</summary>
    public Task Disconnect()
    {
        _hasLeft = true;
        SetConnected(false);
        return _tree.Leave(_guest);
    }

    public void Connect()
    {
        _hasLeft = false;
        SetConnected(true);
    }

    private static bool Write(TreeVisit visit, string path, JsonNode? value)
    {
        visit.Write(path, value);
        return true;
    }

    private async Task<T> Visit<T>(Func<TreeVisit, T> work)
    {
        CheckConnection();
        return await _tree.Visit(work);
    }

    private void CheckConnection()
    {
        if (!_isConnected) throw new IOException("The database can't be reached.");
    }

    /// <summary>Who comes back hears of all that has happened meanwhile.</summary>
    private void SetConnected(bool isConnected)
    {
        if (_isConnected == isConnected) return;
        _isConnected = isConnected;
        OnChanged(isConnected ? ["", IRealtimeDatabase.Connected] : [IRealtimeDatabase.Connected]);
    }

    private void OnChanged(IReadOnlyCollection<string> paths)
    {
        Watcher[] watchers;
        lock (_watchers) watchers = [.. _watchers.Where(watcher => paths.Any(watcher.Sees))];
        foreach (var watcher in watchers) watcher.Tell();
    }

    /// <summary>Looks for what other programs have changed.</summary>
    private async Task Follow(Waits waits)
    {
        if (!_tree.IsShared || _isFollowing) return; // nobody changes it without a word
        _isFollowing = true;
        for (var looks = 0; ; looks++)
        {
            await TryCatchUp(seesOff: looks % LooksBetweenFarewells == 0);
            await waits.RealSeconds(BetweenLooks);
        }
    }

    private async Task TryCatchUp(bool seesOff = false)
    {
        if (!_tree.IsShared || _hasLeft) return;
        try
        {
            await _tree.CatchUp();
            if (seesOff) await _tree.SeeOff();
            if (!_hasLeft) SetConnected(true);
        }
        catch (IOException)
        {
            SetConnected(false);
        }
    }

    /// <summary>Is told on the thread of its game, whoever has changed something.</summary>
    private sealed class Watcher(LocalDatabase database, string path, Action<JsonNode?> changed) : IDisposable
    {
        private readonly SynchronizationContext? _game = SynchronizationContext.Current;
        private bool _isOver;

        /// <summary>The connection is no part of the tree: a tree that has changed as a whole says nothing of it.</summary>
        public bool Sees(string changedPath) => path == IRealtimeDatabase.Connected
            ? changedPath == path
            : changedPath.Length == 0
                || $"{changedPath}/".StartsWith($"{path}/", StringComparison.Ordinal)
                || $"{path}/".StartsWith($"{changedPath}/", StringComparison.Ordinal);

        public void Tell()
        {
            if (_game is null || _game == SynchronizationContext.Current) TellNow();
            else _game.Post(static watcher => ((Watcher)watcher!).TellNow(), this);
        }

        public void Dispose()
        {
            _isOver = true;
            lock (database._watchers) database._watchers.Remove(this);
        }

        private void TellNow()
        {
            if (_isOver) return;
            if (path == IRealtimeDatabase.Connected) Guarded.Call(changed, changed => changed(database._isConnected));
            else if (database._isConnected) Guarded.Call(changed, changed => changed(database._tree.Look(path)));
        }
    }
}
