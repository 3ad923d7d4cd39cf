namespace VovUzorudid.Store;

/// <summary>The player's items. Changes are stored at the end of each frame.</summary>
public static class Wallet
{
    /// <summary>Raised with the number gained, or minus the number to use, even if the player had fewer. After loading a game, with the new count.</summary>
    public static event Action<InventoryItem, int> ItemChangedCallback
    {
        add => CurrentState.ItemChanged += value;
        remove => CurrentState.ItemChanged -= value;
    }

    /// <summary>Raised for gains only, and not for counts that were restored from a saved game.</summary>
    public static event Action<InventoryItem, int> ItemGainedCallback
    {
        add => CurrentState.ItemGained += value;
        remove => CurrentState.ItemGained -= value;
    }

    /// <summary>Raised when the stored counts have been loaded.</summary>
    public static event Action LoadingDoneCallback
    {
        add => CurrentState.LoadingDone += value;
        remove => CurrentState.LoadingDone -= value;
    }

    /// <summary>Raised when related changes are complete, such as a price and the goods for it.</summary>
    public static event Action Saved
    {
        add => CurrentState.Saved += value;
        remove => CurrentState.Saved -= value;
    }

    /// <summary>The current player's wallet. It is stored before another wallet replaces it.</summary>
    public static WalletInstance Current
    {
        get
        {
            if (CurrentState.Wallet is not null) return CurrentState.Wallet;
            CurrentState.Wallet = new();
            CurrentState.Wallet.Load();
            return CurrentState.Wallet;
        }
        set
        {
            if (CurrentState.Wallet is { Loaded: true }) Save();
            CurrentState.Wallet = value;
        }
    }

    /// <summary>The stored counts have been loaded. A wallet without them is never stored.</summary>
    public static bool IsValid => Current.Loaded;

    public static IReadOnlyCollection<InventoryItem> Inventory => Current.Inventory;

    /// <summary>The player owns an item that is never used up.</summary>
    public static bool HasNonConsumable => Current.HasNonConsumable;

    private static State CurrentState => GameLoop.Current.GetSingleton<State>();

    /// <summary>Returns the same object even after the count has changed. Null for unknown items, and permanent items that the player has never had.</summary>
    public static InventoryItem? Get(string itemId) => Current.Get(itemId);

    public static int GetItemCount(string itemId) => Get(itemId)?.Count ?? 0;

    /// <param name="count">At least 0.</param>
    /// <param name="origin">Source of the items, for the log.</param>
    public static void Gain(string itemId, int count, string origin) => Current.Gain(itemId, count, origin);

    /// <summary>Uses fewer items if the player doesn't have enough, so check the count before a sale. Returns false if the player has none.</summary>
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
        Guarded.Raise(CurrentState.Saved);
        return !Preferences.Current.CannotSave;
    }

    /// <summary>Returns a list in which each item's ID is followed by its count.</summary>
    public static string ToJson() => Current.ToJson();

    /// <inheritdoc cref="WalletInstance.LoadFromJson"/>
    public static bool LoadFromJson(string text, bool ignoreChanged = false) => Current.LoadFromJson(text, ignoreChanged);

    public static void FireItemChangedEvent(InventoryItem item, int change) => Guarded.Raise(CurrentState.ItemChanged, item, change);

    public static void FireLoadingDoneEvent() => Guarded.Raise(CurrentState.LoadingDone);

    internal static void FireItemGainedEvent(InventoryItem item, int count) => Guarded.Raise(CurrentState.ItemGained, item, count);

    private sealed class State
    {
        public WalletInstance? Wallet { get; set; }

        public Action<InventoryItem, int>? ItemChanged { get; set; }

        public Action<InventoryItem, int>? ItemGained { get; set; }

        public Action? LoadingDone { get; set; }

        public Action? Saved { get; set; }
    }
}
