using System.Text.Json.Nodes;

namespace Tarnwick;

/// <summary>Stands in for a database on a server. With the game it forgets all.</summary>
public sealed class LocalDatabase : IRealtimeDatabase
{
    private readonly JsonObject _root = [];
    private readonly List<Watcher> _watchers = [];

    public Task<JsonNode?> Read(string path) => Task.FromResult(Find(path)?.DeepClone());

    public Task Write(string path, JsonNode value) => Change(path, _ => value);

    public Task<bool> Change(string path, Func<JsonNode?, JsonNode?> change)
    {
        if (change(Find(path)?.DeepClone()) is not { } value) return Task.FromResult(false);
        var names = path.Split('/');
        var parent = _root;
        foreach (var name in names[..^1])
        {
            if (parent[name] is not JsonObject child) parent[name] = child = [];
            parent = child;
        }
        parent[names[^1]] = value;
        foreach (var watcher in _watchers.Where(watcher => watcher.Sees(path)).ToArray()) watcher.Tell(Find(watcher.Path)?.DeepClone());
        return Task.FromResult(true);
    }

    public Task<IDisposable> Watch(string path, Action<JsonNode?> changed)
    {
        var watcher = new Watcher(path, changed, _watchers);
        _watchers.Add(watcher);
        watcher.Tell(Find(path)?.DeepClone());
        return Task.FromResult<IDisposable>(watcher);
    }

    private JsonNode? Find(string path) => path.Split('/').Aggregate((JsonNode?)_root, (node, name) => (node as JsonObject)?[name]);

    private sealed class Watcher(string path, Action<JsonNode?> changed, List<Watcher> all) : IDisposable
    {
        public string Path => path;

        public bool Sees(string changedPath) => $"{changedPath}/".StartsWith($"{path}/", StringComparison.Ordinal) || $"{path}/".StartsWith($"{changedPath}/", StringComparison.Ordinal);

        public void Tell(JsonNode? value) => Guarded.Call(changed, changed => changed(value));

        public void Dispose() => all.Remove(this);
    }
}
