namespace VovUzorudid.Store;

/// <summary>An item in the wallet. In <see cref="InventoryConfig"/>, the count is the number that new players have.</summary>
public sealed record InventoryItem(string Id, string Name)
{
    /// <summary>Count of an item that never runs out.</summary>
    public const int Infinite = int.MaxValue;

    /// <summary>Copies the item from <see cref="InventoryConfig"/>. Unknown items have a count of 0.</summary>
    public InventoryItem(string id) : this(Find(id)) => Count = IsInfinite ? Infinite : Count;

    public int Count { get; internal set; }

    public bool IsInfinite => Count is < 0 or Infinite;

    /// <summary>The item can be used up. Other items can only be bought once.</summary>
    public bool Consumable { get; init; } = true;

    /// <summary>Name of the picture. Null for items that are never shown.</summary>
    public string? Picture { get; init; }

    /// <summary>The item only has an effect, so it isn't shown among the player's items.</summary>
    public bool Hidden { get; init; }

    /// <summary>Value of one item in dollars.</summary>
    public float UnitPrice { get; init; }

    /// <summary>The count is always in minutes.</summary>
    public bool IsTime { get; init; }

    private static InventoryItem Find(string id)
    {
        var known = InventoryConfig.GetInventoryItemByID(id);
        Debugger.Assert(known is not null, "Inventory Item Not Found : " + id);
        return known ?? new(id, "");
    }
}
