namespace VovUzorudid.Store;

/// <summary>The player's items. Changes are stored at the end of each frame.</summary>
public static class Wallet
{
    /// <summary>Raised for each change of a count, with the difference. After loading a saved game, with the new count instead.</summary>
    public static event Action<InventoryItem, int> ItemChangedCallback
    {
        add => Here.ItemChanged += value;
        remove => Here.ItemChanged -= value;
    }

    /// <summary>Raised for gains only, and not for restored counts. Use it for actions that belong to each gain.</summary>
    public static event Action<InventoryItem, int> ItemGainedCallback
    {
        add => Here.ItemGained += value;
        remove => Here.ItemGained -= value;
    }

    /// <summary>Raised when the stored counts have been loaded.</summary>
    public static event Action LoadingDoneCallback
    {
        add => Here.LoadingDone += value;
        remove => Here.LoadingDone -= value;
    }

    /// <summary>Raised when related changes are complete, such as a price and the goods for it.</summary>
    public static event Action Saved
    {
        add => Here.Saved += value;
        remove => Here.Saved -= value;
    }

    /// <summary>The wallet of this game. It is stored before another one replaces it.</summary>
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

    /// <summary>The stored counts have been loaded. A wallet without them is never stored.</summary>
    public static bool IsValid => Current.Loaded;

    public static IReadOnlyCollection<InventoryItem> Inventory => Current.Inventory;

    /// <summary>The player owns an item that is never used up.</summary>
    public static bool HasNonConsumable => Current.HasNonConsumable;

    private static State Here => GameLoop.Current.GetSingleton<State>();

    /// <summary>Returns the same object each time, even when the count has changed. Null if the player has never had the item.</summary>
    public static InventoryItem? Get(string itemId) => Current.Get(itemId);

    public static int GetItemCount(string itemId) => Get(itemId)?.Count ?? 0;

    /// <param name="count">At least 0.</param>
    /// <param name="origin">Source of the items, for the log.</param>
    public static void Gain(string itemId, int count, string origin) => Current.Gain(itemId, count, origin);

    /// <summary>Takes at most as many as there are, so sellers have to check the count first. Returns false if there are none.</summary>
    public static bool Use(string itemId, int count, string origin) => Current.Use(itemId, count, origin);

    public static void SaveData(UGD data) => data.iitem = Inventory.ToDictionary(item => item.Id, item => item.Count);

    /// <summary>Ignores items that this wallet doesn't know.</summary>
    public static void LoadData(UGD data) => Current.Restore(data.iitem);

    /// <summary>Writes the wallet to the disk at once, and not at the end of the frame. Returns false if this fails.</summary>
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
        return !Preferences.Current.CannotSave;
    }

    /// <summary>Returns a list in which each item's ID is followed by its count.</summary>
    public static string ToJson() => Current.ToJson();

    /// <inheritdoc cref="WalletInstance.LoadFromJson"/>
    public static bool LoadFromJson(string text, bool ignoreChanged = false) => Current.LoadFromJson(text, ignoreChanged);

    public static void FireItemChangedEvent(InventoryItem item, int change) => Guarded.Raise(Here.ItemChanged, item, change);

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
