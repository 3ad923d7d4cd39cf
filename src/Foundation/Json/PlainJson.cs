using System.Text.Json;

namespace Coppermere.Storage;

/// <summary>Reads JSON of which nobody knows beforehand what it holds.</summary>
internal static class PlainJson
{
    /// <summary>Truth values, whole numbers, reals and texts; what holds more stays an element.</summary>
    public static Dictionary<string, object?>? ReadObject(string json) =>
        JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(json)?.ToDictionary(entry => entry.Key, entry => ValueOf(entry.Value));

    private static object? ValueOf(JsonElement element) => element.ValueKind switch
    {
        JsonValueKind.True or JsonValueKind.False => element.GetBoolean(),
        JsonValueKind.Number => element.TryGetInt64(out var whole) ? (object)whole : element.GetDouble(),
        JsonValueKind.String => element.GetString(),
        JsonValueKind.Null => null,
        _ => element,
    };
}
