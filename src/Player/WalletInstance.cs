using System.Text.Json;
using System.Text.Json.Nodes;

namespace Coppermere.Player;

/// <summary>The wallet of one game, stored as a list in which each item is followed by its count.</summary>
internal sealed class WalletInstance
{
    private const string Key = "wallet_inventory";

    private static readonly Dictionary<string, int> AtFirst = new() { ["hammer"] = 3, ["swap"] = 2, ["hmissile"] = 1, ["vmissile"] = 1 };

    private readonly Dictionary<string, int> _counts = [];

    public WalletInstance()
    {
        // Early versions had a key for each item, and only these four.
        foreach (var (item, count) in AtFirst) _counts[item] = Math.Max(0, Preferences.Current.GetInt("wallet_" + item, count));
        if (Preferences.Current.GetString(Key) is { Length: > 0 } text) Read(text);
    }

    public int GetItemCount(string itemId) => _counts.GetValueOrDefault(itemId);

    public void Gain(string itemId, int count, string origin)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        Set(itemId, (int)Math.Min((long)GetItemCount(itemId) + count, int.MaxValue), origin);
    }

    public bool Use(string itemId, int count, string origin)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        if (GetItemCount(itemId) < count) return false;
        Set(itemId, GetItemCount(itemId) - count, origin);
        return true;
    }

    private void Set(string itemId, int count, string origin)
    {
        Debugger.Info($"Wallet: {itemId} {GetItemCount(itemId)} -> {count} ({origin})");
        _counts[itemId] = count;
        var list = new JsonArray();
        foreach (var (item, owned) in _counts)
        {
            list.Add((JsonNode)item);
            list.Add((JsonNode)owned);
        }
        Preferences.Current.SetString(Key, list.ToJsonString());
        Preferences.Current.Save();
    }

    private void Read(string text)
    {
        try
        {
            using var list = JsonDocument.Parse(text);
            if (list.RootElement.ValueKind != JsonValueKind.Array) return;
            foreach (var pair in list.RootElement.EnumerateArray().Chunk(2))
            {
                if (pair is [{ ValueKind: JsonValueKind.String } item, { ValueKind: JsonValueKind.Number } count])
                    _counts[item.GetString()!] = (int)Math.Clamp(count.GetDouble(), 0, int.MaxValue);
            }
        }
        catch (JsonException error)
        {
            Debugger.Error($"The stored wallet is damaged: {error.Message}");
        }
    }
}
