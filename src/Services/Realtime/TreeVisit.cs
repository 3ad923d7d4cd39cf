using System.Text.Json.Nodes;

namespace Tarnwick;

/// <summary>Somebody who looks at a tree of values, and changes it, while nobody else does.</summary>
public sealed class TreeVisit
{
    private readonly JsonObject _root;
    private readonly List<(string Path, JsonNode? Before)> _changes = [];

    internal TreeVisit(JsonObject root) => _root = root;

    /// <summary>What has been changed.</summary>
    internal IEnumerable<string> Paths => _changes.Select(change => change.Path);

    internal bool HasChanged => _changes.Count > 0;

    /// <summary>Null where there is nothing. It is the tree's own: for looking at.</summary>
    public JsonNode? Read(string path) => Find(_root, path);

    /// <param name="value">Null takes away what is there.</param>
    public void Write(string path, JsonNode? value)
    {
        _changes.Add((path, Read(path)?.DeepClone()));
        Set(_root, path, value);
    }

    internal static JsonNode? Find(JsonObject root, string path) => path.Split('/').Aggregate((JsonNode?)root, (node, name) => (node as JsonObject)?[name]);

    /// <summary>What holds nothing isn't there.</summary>
    internal static void Set(JsonObject root, string path, JsonNode? value)
    {
        var names = path.Split('/');
        var above = new List<JsonObject> { root };
        foreach (var name in names[..^1])
        {
            if (above[^1][name] is not JsonObject child) above[^1][name] = child = [];
            above.Add(child);
        }
        if (value is null or JsonObject { Count: 0 }) above[^1].Remove(names[^1]);
        else above[^1][names[^1]] = JsonNode.Parse(value.ToJsonString()); // numbers read as any kind of number then
        for (var i = above.Count - 1; i > 0 && above[i].Count == 0; i--) above[i - 1].Remove(names[i - 1]);
    }

    internal void Undo()
    {
        foreach (var (path, before) in Enumerable.Reverse(_changes)) Set(_root, path, before);
    }

    internal string ToLine() => new JsonArray([.. Paths.Distinct().Select(path => new JsonArray(path, Read(path)?.DeepClone()))]).ToJsonString();
}
