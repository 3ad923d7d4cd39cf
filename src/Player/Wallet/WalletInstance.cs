using System.Text.Json;
using System.Text.Json.Nodes;
using VelModule.CommonLog;

namespace VovUzorudid.Store;

/// <summary>The wallet of one player. It contains the items of a new player until the stored counts are loaded.</summary>
public sealed class WalletInstance
{
    private const string Key = "wallet_inventory";
    private const string BalanceKey = "wallet_balance"; // the earliest versions only stored the number of coins, under this key
    private const int MaxCount = InventoryItem.Infinite - 1;

    private readonly OrderedDictionary<string, InventoryItem> _items = [];

    public WalletInstance()
    {
        foreach (var item in InventoryConfig.InventoryItems)
            if (item.Consumable) _items[item.Id] = new(item.Id);
    }

    public bool Loaded { get; private set; }

    public IReadOnlyCollection<InventoryItem> Inventory => Items.Values;

    public bool HasNonConsumable => _items.Values.Any(item => item is { Consumable: false, Count: > 0 });

    /// <summary>Before the stored counts are loaded, this logs an error and returns the items of a new player.</summary>
    private OrderedDictionary<string, InventoryItem> Items
    {
        get
        {
            if (!Loaded) Debugger.Error("Accessing Unloaded Wallet");
            return _items;
        }
    }

    public InventoryItem? Get(string itemId) => Items.GetValueOrDefault(itemId);

    public void Load()
    {
        MigrationFromBalanceToInventory(Store.Items.Coin);
        foreach (var item in _items.Values)
            item.Count = Clamp(Preferences.Current.GetInt("wallet_" + item.Id, item.Count)); // early versions stored each item under its own key
        LoadFromJson(Preferences.Current.GetString(Key), ignoreChanged: true);
    }

    /// <summary>Reads the result of <see cref="ToJson"/>. Only changes the items that it contains. Returns false if the text is empty or damaged.</summary>
    /// <param name="ignoreChanged">If true, no events are raised for single items.</param>
    public bool LoadFromJson(string text, bool ignoreChanged = false)
    {
        Loaded = true;
        var isRead = text.Length > 0 && Read(text, ignoreChanged);
        Wallet.FireLoadingDoneEvent();
        return isRead;
    }

    /// <summary>Takes over the coins of the earliest versions, if the player has none of this item.</summary>
    public void MigrationFromBalanceToInventory(string itemId)
    {
        if (_items.GetValueOrDefault(itemId) is { Count: 0 } item) item.Count = Clamp(Preferences.Current.GetInt(BalanceKey));
    }

    public void Gain(string itemId, int count, string origin)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        var (item, effect) = (GetOrAdd(itemId), InventoryConfig.Effects.GetValueOrDefault(itemId));
        if (!item.IsInfinite) Set(item, count == InventoryItem.Infinite ? count : Clamp((double)item.Count + count), origin);
        if (count > 0) TallymanLogger.InventoryLog(item, count, origin);
        Wallet.FireItemChangedEvent(item, count);
        if (effect?.Gained is { } gained) Guarded.Call(count, gained);
        Wallet.FireItemGainedEvent(item, count);
    }

    public bool Use(string itemId, int count, string origin)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(count);
        if (count == 0 || Get(itemId) is not { Count: > 0 } item) return false;
        if (item.IsInfinite) return true;
        var used = Math.Min(count, item.Count);
        Set(item, item.Count - used, origin);
        TallymanLogger.InventoryLog(item, -used, origin);
        Wallet.FireItemChangedEvent(item, -count);
        return true;
    }

    /// <summary>Takes back the refunded items that the player still has. An unlimited item gets the count that new players have.</summary>
    public void Refund(string itemId, int count)
    {
        if (count != InventoryItem.Infinite) Use(itemId, count, "refund");
        else if (Get(itemId) is { } item)
        {
            Set(item, new InventoryItem(item.Id).Count, "refund");
            Wallet.FireItemChangedEvent(item, -count);
        }
    }

    public void Restore(IReadOnlyDictionary<string, int> counts)
    {
        foreach (var item in _items.Values)
        {
            if (!counts.TryGetValue(item.Id, out var count) || count == item.Count) continue;
            Set(item, ClampUnlessInfinite(count), "restored");
            Wallet.FireItemChangedEvent(item, item.Count);
        }
    }

    public string ToJson()
    {
        var list = new JsonArray();
        foreach (var (id, owned) in Items)
        {
            list.Add((JsonNode)id);
            list.Add((JsonNode)owned.Count);
        }
        return list.ToJsonString();
    }

    // Items that aren't in InventoryConfig are forgotten at the next start.
    private InventoryItem GetOrAdd(string itemId) => Get(itemId) ?? (_items[itemId] = new(itemId));

    private static int Clamp(double count) => (int)Math.Clamp(count, 0, MaxCount);

    private static int ClampUnlessInfinite(double count) => count == InventoryItem.Infinite ? InventoryItem.Infinite : Clamp(count);

    private void Set(InventoryItem item, int count, string origin)
    {
        Debugger.Info($"Wallet: {item.Id} {item.Count} -> {count} ({origin})");
        item.Count = count;
        if (!Loaded) return; // not stored yet, because this would overwrite the stored items, which aren't loaded
        PreferenceSaver.Set(Key, ToJson());
    }

    private bool Read(string text, bool ignoreChanged)
    {
        try
        {
            using var list = JsonDocument.Parse(text);
            if (list.RootElement.ValueKind != JsonValueKind.Array) return false;
            foreach (var pair in list.RootElement.EnumerateArray().Chunk(2))
                if (pair is [{ ValueKind: JsonValueKind.String } id, { ValueKind: JsonValueKind.Number } count]) Read(id.GetString()!, count, ignoreChanged);
            return true;
        }
        catch (JsonException error)
        {
            Debugger.Error($"The stored wallet is damaged: {error.Message}");
            return false;
        }
    }

    private void Read(string itemId, JsonElement count, bool ignoreChanged)
    {
        if (InventoryConfig.GetInventoryItemByID(itemId) is null)
        {
            Debugger.Warning($"The wallet held {itemId}, which no longer exists.");
            return;
        }
        var item = GetOrAdd(itemId);
        item.Count = ClampUnlessInfinite(count.GetDouble());
        if (!ignoreChanged) Wallet.FireItemChangedEvent(item, item.Count);
    }
}
