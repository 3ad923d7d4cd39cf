namespace VovUzorudid.Store;

/// <summary>What the player owns, by item. Every change is stored with the frame in which it happens.</summary>
public static class Wallet
{
    /// <summary>Hears of every change: the item, and by how much, or the new count when it was restored.</summary>
    public static event Action<InventoryItem, int> ItemChangedCallback
    {
        add => Current.ItemChanged += value;
        remove => Current.ItemChanged -= value;
    }

    /// <summary>Hears of gains only, not of counts that are restored. What happens once for each gain belongs here.</summary>
    public static event Action<InventoryItem, int> ItemGainedCallback
    {
        add => Current.ItemGained += value;
        remove => Current.ItemGained -= value;
    }

    public static IReadOnlyCollection<InventoryItem> Inventory => Current.Inventory;

    /// <summary>What belonged together is done: rewards are given with their marks, things are paid for and handed over.</summary>
    public static event Action Saved
    {
        add => Current.Saved += value;
        remove => Current.Saved -= value;
    }

    private static WalletInstance Current => GameLoop.Current.The<WalletInstance>();

    /// <summary>It stays the same one, whatever becomes of its count. Null for what nobody ever had.</summary>
    public static InventoryItem? Get(string itemId) => Current.Get(itemId);

    public static int GetItemCount(string itemId) => Get(itemId)?.Count ?? 0;

    /// <param name="itemId">What is gained.</param>
    /// <param name="count">At least 0.</param>
    /// <param name="origin">Where it comes from, for the log.</param>
    public static void Gain(string itemId, int count, string origin) => Current.Gain(itemId, count, origin);

    /// <summary>All that belongs to an article of the store.</summary>
    public static void Gain(ShopItem item, string origin)
    {
        foreach (var reward in item.Rewards) RewardManager.GiveReward(reward, origin);
    }

    /// <summary>Takes no more than there is: whoever sells looks first. False when there was nothing to take.</summary>
    public static bool Use(string itemId, int count, string origin) => Current.Use(itemId, count, origin);

    /// <summary>Takes back what belongs to an article, as far as the player still has it.</summary>
    public static void Refund(ShopItem item)
    {
        foreach (var reward in item.Rewards) Use(reward.ItemId, reward.Count, "refund");
    }

    public static void SaveData(UGD data) => data.iitem = Inventory.ToDictionary(item => item.Id, item => item.Count);

    /// <summary>Only of items that this wallet knows.</summary>
    public static void LoadData(UGD data) => Current.Restore(data.iitem);

    /// <summary>Stores it now and not at the end of the frame. False when the disk refuses.</summary>
    public static bool Save()
    {
        Preferences.Current.Save();
        Preferences.Current.Flush();
        Current.TellSaved();
        return !Preferences.Current.IsRefused;
    }
}
