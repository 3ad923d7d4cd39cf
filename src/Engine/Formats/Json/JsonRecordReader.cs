using System.Text.Json;
using VelModule.Records;

namespace Dovudaz.JsonSerializer;

/// <summary>Finds members by their exact name first, then ignoring upper and lower case. Skips members that are not requested.</summary>
public sealed class JsonRecordReader : IRecordReader
{
    private JsonElement _record;
    private JsonElement _value;

    private JsonRecordReader(JsonElement value) => _value = value;

    public bool HasNames => true;

    public bool IsText => _value.ValueKind == JsonValueKind.String;

    private bool IsNull => _value.ValueKind == JsonValueKind.Null;

    /// <exception cref="InvalidDataException">The text is not a single JSON value, or not the expected one.</exception>
    public static T Read<T>(string json, Func<IRecordReader, T> read)
    {
        try
        {
            using var document = JsonDocument.Parse(json);
            return read(new JsonRecordReader(document.RootElement));
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException) // InvalidOperationException: a text contains half a surrogate pair
        {
            throw new InvalidDataException(error.Message, error);
        }
    }

    public bool TryMoveTo(string name)
    {
        if (_record.TryGetProperty(name, out _value)) return true;
        foreach (var member in _record.EnumerateObject())
        {
            if (!member.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) continue;

            _value = member.Value;
            return true;
        }

        return false;
    }

    // Reads an integer. Some files store a color as an object with the integer as its value.
    public int Int() =>
        _value.ValueKind == JsonValueKind.Number && _value.TryGetInt32(out var number) ? number
        : _value.ValueKind == JsonValueKind.Object && _value.TryGetProperty("Value", out var inner) && inner.TryGetInt32(out number) ? number
        : throw Unexpected("an integer");

    public bool Bool() => _value.ValueKind switch
    {
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => throw Unexpected("true or false"),
    };

    public float Float() =>
        _value.ValueKind == JsonValueKind.Number && _value.TryGetSingle(out var number) ? number : throw Unexpected("a number");

    public object Enum(Type type) =>
        !IsText ? System.Enum.ToObject(type, Int())
        : System.Enum.TryParse(type, _value.GetString(), ignoreCase: true, out var named) ? named
        : throw Unexpected($"one of {string.Join(", ", System.Enum.GetNames(type))}");

    public string? Text() => IsNull ? null : IsText ? _value.GetString() : throw Unexpected("a text");

    public List<int>? Ints() => List(value => value.Int());

    public List<bool>? Bools() => List(value => value.Bool());

    public T? Record<T>(Func<IRecordReader, T> readItems)
    {
        if (IsNull) return default;
        if (_value.ValueKind != JsonValueKind.Object) throw Unexpected("an object");
        return readItems(new JsonRecordReader(_value) { _record = _value });
    }

    public List<T>? List<T>(Func<IRecordReader, T> read)
    {
        if (IsNull) return null;
        if (_value.ValueKind != JsonValueKind.Array) throw Unexpected("a list");
        return [.. _value.EnumerateArray().Select(value => read(new JsonRecordReader(value)))];
    }

    public T? Payload<T>(Func<IRecordReader, T> readRecord) => Text() is { Length: > 0 } json ? Read(json, readRecord) : default;

    private InvalidDataException Unexpected(string expected) => new($"{_value.GetRawText()} is not {expected}.");
}
