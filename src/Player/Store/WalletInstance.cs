using System.Text.Json;
using System.Text.Json.Nodes;
using VelModule.CommonLog;

namespace VovUzorudid.Store;

/// <summary>The wallet of one game, stored as a list in which each item is followed by its count.</summary>
internal sealed class WalletInstance
{
    private const string Key = "wallet_inventory";
    private const int Most = InventoryItem.Infinite - 1;

    private readonly OrderedDictionary<string, InventoryItem> _items = [];

    public WalletInstance()
    {
        // Early versions had a key for each item, and the earliest one for coins alone.
        foreach (var item in TallymanConfig.InventoryItems)
        {
            var first = item.Id == Items.Coin ? Preferences.Current.GetInt("wallet_balance", item.Count) : item.Count;
            _items[item.Id] = item with { Count = Clamp(Preferences.Current.GetInt("wallet_" + item.Id, first)) };
        }
        if (Preferences.Current.GetString(Key) is { Length: > 0 } text) Read(text);
    }

    public event Action<InventoryItem, int>? ItemChanged;

    public event Action<InventoryItem, int>? ItemGained;

    public event Action? Saved;

    public IReadOnlyCollection<InventoryItem> Inventory => _items.Values;

    public InventoryItem? Get(string itemId) => _items.GetValueOrDefault(itemId);

    public void Gain(string itemId, int count, string origin)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        var item = Get(itemId) ?? AddUnknown(itemId);
        if (!item.IsInfinite) Set(item, count == InventoryItem.Infinite ? count : Clamp((double)item.Count + count), origin);
        if (count > 0) TallymanLogger.InventoryLog(item, count, origin);
        Tell(ItemChanged, item, count);
        if (item.Gained is { } gained) Guarded.Call(count, gained);
        Tell(ItemGained, item, count);
    }

    public bool Use(string itemId, int count, string origin)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        if (count == 0 || Get(itemId) is not { Count: > 0 } item) return false;
        if (item.IsInfinite) return true;
        var used = Math.Min(count, item.Count);
        Set(item, item.Count - used, origin);
        TallymanLogger.InventoryLog(item, -used, origin);
        Tell(ItemChanged, item, -count);
        return true;
    }

    public void Restore(IReadOnlyDictionary<string, int> counts)
    {
        foreach (var item in _items.Values)
        {
            if (!counts.TryGetValue(item.Id, out var count) || count == item.Count) continue;
            Set(item, Clamp(count), "restored");
            Tell(ItemChanged, item, item.Count);
        }
    }

    public void TellSaved() => Guarded.Raise(Saved);

    // The next start forgets it.
    private InventoryItem AddUnknown(string itemId)
    {
        Debugger.Assert(false, "Inventory Item Not Found : " + itemId);
        return _items[itemId] = new(itemId, "");
    }

    private static int Clamp(double count) => (int)Math.Clamp(count, 0, Most);

    private static void Tell(Action<InventoryItem, int>? listeners, InventoryItem item, int change)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners)) Guarded.Call(listener, call => call(item, change));
    }

    private void Set(InventoryItem item, int count, string origin)
    {
        Debugger.Info($"Wallet: {item.Id} {item.Count} -> {count} ({origin})");
        item.Count = count;
        var list = new JsonArray();
        foreach (var (id, owned) in _items)
        {
            list.Add((JsonNode)id);
            list.Add((JsonNode)owned.Count);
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
                if (pair is not [{ ValueKind: JsonValueKind.String } id, { ValueKind: JsonValueKind.Number } count]) continue;
                if (Get(id.GetString()!) is { } item) item.Count = count.TryGetInt32(out var whole) && whole == InventoryItem.Infinite ? whole : Clamp(count.GetDouble());
                else Debugger.Warning($"The wallet held {id}, which no longer exists.");
            }
        }
        catch (JsonException error)
        {
            Debugger.Error($"The stored wallet is damaged: {error.Message}");
        }
    }
}
