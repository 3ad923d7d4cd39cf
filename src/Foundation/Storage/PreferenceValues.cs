namespace Coppermere.Storage;

/// <summary>What the player's device remembers. A key holds one value of one kind.</summary>
internal sealed class PreferenceValues
{
    public Dictionary<string, int> Integers { get; init; } = [];

    public Dictionary<string, float> Reals { get; init; } = [];

    public Dictionary<string, string> Texts { get; init; } = [];

    public bool Has(string key) => Integers.ContainsKey(key) || Reals.ContainsKey(key) || Texts.ContainsKey(key);

    public bool Remove(string key) => Integers.Remove(key) | Reals.Remove(key) | Texts.Remove(key);
}
