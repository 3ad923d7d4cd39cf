namespace VovUzorudid.Store;

/// <summary>One thing that the wallet counts. In the catalogue the count is what a new player has.</summary>
public sealed record InventoryItem(string Id, string Name)
{
    /// <summary>Never runs out.</summary>
    public const int Infinite = int.MaxValue;

    /// <summary>As the catalogue has it. Of what it doesn't know there is none.</summary>
    public InventoryItem(string id) : this(Find(id)) => Count = IsInfinite ? Infinite : Count;

    public int Count { get; internal set; }

    public bool IsInfinite => Count is < 0 or Infinite;

    /// <summary>It is used up. Who owns something else can't buy it once more.</summary>
    public bool Consumable { get; init; } = true;

    /// <summary>The name of its picture. Null for what does something instead of being kept.</summary>
    public string? Picture { get; init; }

    /// <summary>It does something instead of being kept, so that nobody sees it among his things.</summary>
    public bool Hidden { get; init; }

    /// <summary>What one is worth, in dollars.</summary>
    public float UnitPrice { get; init; }

    /// <summary>It is always counted in minutes.</summary>
    public bool IsTime { get; init; }

    private static InventoryItem Find(string id)
    {
        var known = InventoryConfig.GetInventoryItemByID(id);
        Debugger.Assert(known is not null, "Inventory Item Not Found : " + id);
        return known ?? new(id, "");
    }
}
