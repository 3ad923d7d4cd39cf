using System.Text.Json.Nodes;

namespace VelModule.TeamRef;

/// <summary>Value of a database node at one point in time.</summary>
/// <param name="Value">Null if the node doesn't exist.</param>
public sealed record DataSnapshot(string Key, JsonNode? Value)
{
    public bool Exists => Value is not null;

    /// <summary>Child nodes, sorted by name.</summary>
    public IEnumerable<DataSnapshot> Children => Value is JsonObject children
        ? children.OrderBy(child => child.Key, StringComparer.Ordinal).Select(child => new DataSnapshot(child.Key, child.Value))
        : [];

    public DataSnapshot Child(string name) => new(name, (Value as JsonObject)?[name]);

    /// <summary>Returns 0 if there is no value. Numbers that are too large lose their upper 32 bits.</summary>
    public int ToInt32() => unchecked((int)ToInt64());

    /// <summary>Returns 0 if there is no value. Throws an exception if it isn't an integer.</summary>
    public long ToInt64() => Value is null ? 0 : (long)Value;

    /// <summary>Returns an empty string if there is no value, and null if it isn't a string.</summary>
    public string? ToStr() => Value is null ? "" : Value is JsonValue value && value.TryGetValue(out string? text) ? text : null;

    /// <summary>Returns false if there is no value. Throws an exception if it isn't a boolean.</summary>
    public bool ToBoolean() => Value is not null && (bool)Value;
}
