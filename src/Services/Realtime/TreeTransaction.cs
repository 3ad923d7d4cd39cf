using System.Text.Json.Nodes;

namespace Tarnwick;

/// <summary>Transaction on a tree of values. Nothing else can access the tree until it ends.</summary>
public sealed class TreeTransaction
{
    private readonly JsonObject _root;
    private readonly List<(string Path, JsonNode? Before)> _changes = [];

    internal TreeTransaction(JsonObject root) => _root = root;

    /// <summary>Paths of the values changed so far.</summary>
    internal IEnumerable<string> Paths => _changes.Select(change => change.Path);

    internal bool HasChanged => _changes.Count > 0;

    /// <summary>Returns null if there is no value. The result belongs to the tree: don't change it.</summary>
    public JsonNode? Read(string path) => Find(_root, path);

    /// <param name="value">Null removes the value.</param>
    public void Write(string path, JsonNode? value)
    {
        _changes.Add((path, Read(path)?.DeepClone()));
        Set(_root, path, value);
    }

    internal static JsonNode? Find(JsonObject root, string path) => path.Split('/').Aggregate((JsonNode?)root, (node, name) => (node as JsonObject)?[name]);

    /// <summary>Sets or removes a value, and removes objects that become empty.</summary>
    internal static void Set(JsonObject root, string path, JsonNode? value)
    {
        var names = path.Split('/');
        var parents = new List<JsonObject> { root };
        foreach (var name in names[..^1])
        {
            if (parents[^1][name] is not JsonObject child) parents[^1][name] = child = [];
            parents.Add(child);
        }
        if (value is null or JsonObject { Count: 0 }) parents[^1].Remove(names[^1]);
        else parents[^1][names[^1]] = JsonNode.Parse(value.ToJsonString()); // stored as parsed JSON, so that numbers can be read as any numeric type
        for (var i = parents.Count - 1; i > 0 && parents[i].Count == 0; i--) parents[i - 1].Remove(names[i - 1]);
    }

    internal void Undo()
    {
        foreach (var (path, before) in Enumerable.Reverse(_changes)) Set(_root, path, before);
    }

    internal string ToLine() => new JsonArray([.. Paths.Distinct().Select(path => new JsonArray(path, Read(path)?.DeepClone()))]).ToJsonString();
}
