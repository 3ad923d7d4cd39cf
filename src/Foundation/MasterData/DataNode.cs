using System.Text.Json.Nodes;
using VelModule.Core;
using VovUzorudid.Diagnostics;

namespace Data;

/// <summary>A part of the master data: a theme, an episode, a level, or what belongs to them.</summary>
/// <param name="type">Which fields it has.</param>
public sealed class DataNode(string type)
{
    private readonly Dictionary<string, object> _values = [];
    private JsonObject? _record;

    public string Type => type;

    /// <summary>What the player has made of it, read when somebody first asks. Changes last once they are saved.</summary>
    public JsonObject Record
    {
        get
        {
            if (_record is null) LoadContext();
            return _record!;
        }
        set => _record = value;
    }

    /// <summary>It and all nodes in it that can have a record.</summary>
    internal IEnumerable<DataNode> Holders =>
        _values.Values.SelectMany(value => value is List<object> list ? list : [value]).OfType<DataNode>().SelectMany(node => node.Holders)
            .Prepend(this).Where(node => node.HasKey);

    private bool HasKey => Field.Table[type].Values.Any(known => known.Name == "key");

    private string? Key => HasKey ? Get<string>("key") : null;

    /// <summary>Int32, bool, float, text or another node. What isn't there is its zero.</summary>
    public T? Get<T>(string field) => Find(Of(field)) is T value ? value : Of(field).Initial is T initial ? initial : default;

    public IReadOnlyList<T> GetAll<T>(string field) => [.. ((List<object>)_values.GetValueOrDefault(field, new List<object>())).Cast<T>()];

    public void Set(string field, object value) => _values[Of(field).Name] = value;

    /// <summary>Adds to a list.</summary>
    public void Add(string field, params IEnumerable<object> values)
    {
        if (!_values.TryGetValue(Of(field).Name, out var list)) _values.Add(field, list = new List<object>());
        ((List<object>)list).AddRange(values);
    }

    /// <summary>Reads the record anew. False if none is stored yet.</summary>
    public bool LoadContext()
    {
        _record = [];
        if (Key is not { Length: > 0 } key)
        {
            Debugger.Warning($"A {type} without a key has no stored record.");
            return true;
        }
        var fresh = _record;
        _record = new JsonPreferences<JsonObject>(key).Get(fresh);
        return _record != fresh;
    }

    /// <summary>Stores the record, if anybody has asked for it. Without a key it has no place.</summary>
    public void SaveContext()
    {
        if (_record is null) return;
        if (Key is { Length: > 0 } key) new JsonPreferences<JsonObject>(key).Set(_record);
        else Debugger.Error($"The record of a {type} without a key can't be stored.");
    }

    internal object? Find(Field field) => _values.GetValueOrDefault(field.Name);

    private Field Of(string name) =>
        Field.Table[type].Values.FirstOrDefault(field => field.Name == name) ?? throw new ArgumentException($"A {type} has no {name}.", nameof(name));
}
