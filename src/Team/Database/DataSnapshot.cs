using System.Text.Json.Nodes;

namespace VelModule.TeamRef;

/// <summary>A value of the database as it was at a moment.</summary>
/// <param name="Key">Its name within what it belongs to.</param>
/// <param name="Value">Null if there is none.</param>
public sealed record DataSnapshot(string Key, JsonNode? Value)
{
    public bool Exists => Value is not null;

    /// <summary>By their names.</summary>
    public IEnumerable<DataSnapshot> Children => Value is JsonObject children
        ? children.OrderBy(child => child.Key, StringComparer.Ordinal).Select(child => new DataSnapshot(child.Key, child.Value))
        : [];

    public DataSnapshot Child(string name) => new(name, (Value as JsonObject)?[name]);

    /// <summary>0 if there is nothing. Of a number that is too large the lower half is left.</summary>
    public int ToInt32() => unchecked((int)ToInt64());

    /// <summary>0 if there is nothing. Throws for what is no whole number.</summary>
    public long ToInt64() => Value is null ? 0 : (long)Value;

    /// <summary>Empty if there is nothing; null for what is no text.</summary>
    public string? ToStr() => Value is null ? "" : Value is JsonValue value && value.TryGetValue(out string? text) ? text : null;

    /// <summary>False if there is nothing. Throws for what is neither true nor false.</summary>
    public bool ToBoolean() => Value is not null && (bool)Value;
}
