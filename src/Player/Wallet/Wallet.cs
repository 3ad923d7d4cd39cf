namespace VovUzorudid.Store;

/// <summary>What the player owns, by item. Every change is stored with the frame in which it happens.</summary>
public static class Wallet
{
    /// <summary>Hears of every change: the item, and by how much, or the new count when it was restored.</summary>
    public static event Action<InventoryItem, int> ItemChangedCallback
    {
        add => Here.ItemChanged += value;
        remove => Here.ItemChanged -= value;
    }

    /// <summary>Hears of gains only, not of counts that are restored. What happens once for each gain belongs here.</summary>
    public static event Action<InventoryItem, int> ItemGainedCallback
    {
        add => Here.ItemGained += value;
        remove => Here.ItemGained -= value;
    }

    /// <summary>All items have the counts that were stored.</summary>
    public static event Action LoadingDoneCallback
    {
        add => Here.LoadingDone += value;
        remove => Here.LoadingDone -= value;
    }

    /// <summary>What belonged together is done: rewards are given with their marks, things are paid for and handed over.</summary>
    public static event Action Saved
    {
        add => Here.Saved += value;
        remove => Here.Saved -= value;
    }

    /// <summary>The wallet of this game. Before another takes its place, it is stored.</summary>
    public static WalletInstance Current
    {
        get
        {
            if (Here.Wallet is not null) return Here.Wallet;
            Here.Wallet = new();
            Here.Wallet.Load();
            return Here.Wallet;
        }
        set
        {
            if (Here.Wallet is { Loaded: true }) Save();
            Here.Wallet = value;
        }
    }

    /// <summary>It holds what was stored. Another one is never written over that.</summary>
    public static bool IsValid => Current.Loaded;

    public static IReadOnlyCollection<InventoryItem> Inventory => Current.Inventory;

    /// <summary>The player owns something that is never used up.</summary>
    public static bool HasNonConsumable => Current.HasNonConsumable;

    private static State Here => GameLoop.Current.The<State>();

    /// <summary>It stays the same one, whatever becomes of its count. Null for what nobody ever had.</summary>
    public static InventoryItem? Get(string itemId) => Current.Get(itemId);

    public static int GetItemCount(string itemId) => Get(itemId)?.Count ?? 0;

    /// <param name="itemId">What is gained.</param>
    /// <param name="count">At least 0.</param>
    /// <param name="origin">Where it comes from, for the log.</param>
    public static void Gain(string itemId, int count, string origin) => Current.Gain(itemId, count, origin);

    /// <summary>Takes no more than there is: whoever sells looks first. False when there was nothing to take.</summary>
    public static bool Use(string itemId, int count, string origin) => Current.Use(itemId, count, origin);

    public static void SaveData(UGD data) => data.iitem = Inventory.ToDictionary(item => item.Id, item => item.Count);

    /// <summary>Leaves out items that this wallet doesn't know.</summary>
    public static void LoadData(UGD data) => Current.Restore(data.iitem);

    /// <summary>Stores it now and not at the end of the frame. False when the disk refuses.</summary>
    public static bool Save()
    {
        if (!IsValid)
        {
            Debugger.Error("Can't Save non initialized Wallet");
            return false;
        }
        Preferences.Current.Save();
        Preferences.Current.Flush();
        Guarded.Raise(Here.Saved);
        return !Preferences.Current.IsRefused;
    }

    /// <summary>As it is stored: a list in which each item is followed by its count.</summary>
    public static string ToJson() => Current.ToJson();

    /// <inheritdoc cref="WalletInstance.LoadFromJson"/>
    public static bool LoadFromJson(string text, bool ignoreChanged = false) => Current.LoadFromJson(text, ignoreChanged);

    /// <summary>Tells all who listen.</summary>
    public static void FireItemChangedEvent(InventoryItem item, int change) => Guarded.Raise(Here.ItemChanged, item, change);

    /// <inheritdoc cref="FireItemChangedEvent"/>
    public static void FireLoadingDoneEvent() => Guarded.Raise(Here.LoadingDone);

    internal static void FireItemGainedEvent(InventoryItem item, int count) => Guarded.Raise(Here.ItemGained, item, count);

    private sealed class State
    {
        public WalletInstance? Wallet { get; set; }

        public Action<InventoryItem, int>? ItemChanged { get; set; }

        public Action<InventoryItem, int>? ItemGained { get; set; }

        public Action? LoadingDone { get; set; }

        public Action? Saved { get; set; }
    }
}
