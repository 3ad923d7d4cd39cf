using System.Text.Json;
using System.Text.Json.Serialization;

namespace Coppermere.Storage;

/// <summary>All stored values. Each key has one value of one type.</summary>
internal sealed class PreferenceValues
{
    [JsonRequired]
    public Dictionary<string, int> Integers { get; init; } = [];

    [JsonRequired]
    public Dictionary<string, float> Reals { get; init; } = [];

    [JsonRequired]
    public Dictionary<string, string> Texts { get; init; } = [];

    /// <summary>Unknown data of a newer version of the game. It is kept for that version.</summary>
    [JsonExtensionData]
    public Dictionary<string, JsonElement>? Others { get; init; }

    public bool Has(string key) => Integers.ContainsKey(key) || Reals.ContainsKey(key) || Texts.ContainsKey(key);

    /// <summary>Copies a key's value from other values. If they don't have the key, removes it.</summary>
    public void CopyKey(string key, PreferenceValues from)
    {
        Remove(key);
        if (from.Integers.TryGetValue(key, out var integer)) Integers[key] = integer;
        if (from.Reals.TryGetValue(key, out var real)) Reals[key] = real;
        if (from.Texts.TryGetValue(key, out var text)) Texts[key] = text;
    }

    public bool Remove(string key) => Integers.Remove(key) | Reals.Remove(key) | Texts.Remove(key);
}
