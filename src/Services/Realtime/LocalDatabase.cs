using System.Text.Json.Nodes;

namespace Tarnwick;

/// <summary>Local replacement of a player's connection to a realtime database. Without a shared tree, the data is lost when the program ends.</summary>
public sealed class LocalDatabase : IRealtimeDatabase
{
    private const float CheckInterval = 1; // seconds between two checks for changes by other programs
    private const int ChecksPerCleanup = 10;

    private readonly string _client = Guid.NewGuid().ToString("N");
    private readonly DataTree _tree;
    private readonly List<Watcher> _watchers = [];
    private bool _isConnected = true;
    private bool _isPolling;
    private bool _hasDisconnected; // Disconnect was called, so only Connect can restore the connection

    /// <param name="tree">Null for a new, private tree.</param>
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

    public Task Write(string path, JsonNode? value) => RunTransaction(transaction => Write(transaction, path, value));

    public Task<bool> Change(string path, Func<JsonNode?, JsonNode?> change) => RunTransaction(transaction =>
    {
        if (change(transaction.Read(path)?.DeepClone()) is not { } value) return false;
        transaction.Write(path, value);
        return true;
    });

    public async Task<IDisposable> Watch(string path, Action<JsonNode?> changed)
    {
        if (_isConnected) await TryCatchUp();
        var watcher = new Watcher(this, path, changed);
        lock (_watchers) _watchers.Add(watcher);
        watcher.Notify();
        PollChanges(GameLoop.Current.Waits).Forget();
        return watcher;
    }

    public async Task RemoveOnDisconnect(string path)
    {
        if (_hasDisconnected)
        {
            await _tree.RunTransaction(transaction => Write(transaction, path, null)); // the player has already disconnected, so the value is removed now
            return;
        }
        CheckConnection();
        await _tree.RemoveOnDisconnect(_client, path);
    }

    /// <summary>Simulates the end of the game or a network failure.</summary>
    public Task Disconnect()
    {
        _hasDisconnected = true;
        SetConnected(false);
        return _tree.Leave(_client);
    }

    public void Connect()
    {
        _hasDisconnected = false;
        SetConnected(true);
    }

    private static bool Write(TreeTransaction transaction, string path, JsonNode? value)
    {
        transaction.Write(path, value);
        return true;
    }

    private async Task<T> RunTransaction<T>(Func<TreeTransaction, T> work)
    {
        CheckConnection();
        return await _tree.RunTransaction(work);
    }

    private void CheckConnection()
    {
        if (!_isConnected) throw new IOException("The database can't be reached.");
    }

    /// <summary>After a reconnection, all watchers get the current values.</summary>
    private void SetConnected(bool isConnected)
    {
        if (_isConnected == isConnected) return;
        _isConnected = isConnected;
        OnChanged(isConnected ? ["", IRealtimeDatabase.Connected] : [IRealtimeDatabase.Connected]);
    }

    private void OnChanged(IReadOnlyCollection<string> paths)
    {
        Watcher[] watchers;
        lock (_watchers) watchers = [.. _watchers.Where(watcher => paths.Any(watcher.IsAffectedBy))];
        foreach (var watcher in watchers) watcher.Notify();
    }

    /// <summary>Checks regularly for changes by other programs.</summary>
    private async Task PollChanges(Waits waits)
    {
        if (!_tree.IsShared || _isPolling) return; // a tree that isn't shared raises events for all changes, so it needs no checks
        _isPolling = true;
        for (var checks = 0; ; checks++)
        {
            await TryCatchUp(cleansUp: checks % ChecksPerCleanup == 0);
            await waits.RealSeconds(CheckInterval);
        }
    }

    private async Task TryCatchUp(bool cleansUp = false)
    {
        if (!_tree.IsShared || _hasDisconnected) return;
        try
        {
            await _tree.CatchUp();
            if (cleansUp) await _tree.CleanUpDisconnected();
            if (!_hasDisconnected) SetConnected(true);
        }
        catch (IOException)
        {
            SetConnected(false);
        }
    }

    /// <summary>Calls back on the game's thread, whichever thread made the change.</summary>
    private sealed class Watcher(LocalDatabase database, string path, Action<JsonNode?> changed) : IDisposable
    {
        private readonly SynchronizationContext? _game = SynchronizationContext.Current;
        private bool _isDisposed;

        /// <summary>The connection state isn't part of the tree, so a change of the whole tree (empty path) doesn't affect it.</summary>
        public bool IsAffectedBy(string changedPath) => path == IRealtimeDatabase.Connected
            ? changedPath == path
            : changedPath.Length == 0
                || $"{changedPath}/".StartsWith($"{path}/", StringComparison.Ordinal)
                || $"{path}/".StartsWith($"{changedPath}/", StringComparison.Ordinal);

        public void Notify()
        {
            if (_game is null || _game == SynchronizationContext.Current) NotifyNow();
            else _game.Post(static watcher => ((Watcher)watcher!).NotifyNow(), this);
        }

        public void Dispose()
        {
            _isDisposed = true;
            lock (database._watchers) database._watchers.Remove(this);
        }

        private void NotifyNow()
        {
            if (_isDisposed) return;
            if (path == IRealtimeDatabase.Connected) Guarded.Call(changed, changed => changed(database._isConnected));
            else if (database._isConnected) Guarded.Call(changed, changed => changed(database._tree.ReadCached(path)));
        }
    }
}
