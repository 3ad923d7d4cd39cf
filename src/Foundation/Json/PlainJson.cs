using System.Text.Json;

namespace Coppermere.Storage;

/// <summary>Reads JSON objects without a known schema.</summary>
internal static class PlainJson
{
    /// <summary>Values become bool, long, double or string. Arrays and objects are left as a <see cref="JsonElement"/>.</summary>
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
