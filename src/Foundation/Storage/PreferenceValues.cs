using System.Text.Json;
using System.Text.Json.Serialization;

namespace Coppermere.Storage;

/// <summary>What the player's device remembers. A key holds one value of one kind.</summary>
internal sealed class PreferenceValues
{
    [JsonRequired]
    public Dictionary<string, int> Integers { get; init; } = [];

    [JsonRequired]
    public Dictionary<string, float> Reals { get; init; } = [];

    [JsonRequired]
    public Dictionary<string, string> Texts { get; init; } = [];

    /// <summary>What a newer version of the game has stored; it finds that again.</summary>
    [JsonExtensionData]
    public Dictionary<string, JsonElement>? Others { get; init; }

    public bool Has(string key) => Integers.ContainsKey(key) || Reals.ContainsKey(key) || Texts.ContainsKey(key);

    /// <summary>Makes a key hold what it holds there, or nothing.</summary>
    public void Take(string key, PreferenceValues from)
    {
        Remove(key);
        if (from.Integers.TryGetValue(key, out var integer)) Integers[key] = integer;
        if (from.Reals.TryGetValue(key, out var real)) Reals[key] = real;
        if (from.Texts.TryGetValue(key, out var text)) Texts[key] = text;
    }

    public bool Remove(string key) => Integers.Remove(key) | Reals.Remove(key) | Texts.Remove(key);
}
