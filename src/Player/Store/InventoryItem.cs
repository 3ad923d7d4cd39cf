namespace VovUzorudid.Store;

/// <summary>One thing that the wallet counts. In the catalogue the count is what a new player has.</summary>
public sealed record InventoryItem(string Id, string Name)
{
    /// <summary>Never runs out.</summary>
    public const int Infinite = int.MaxValue;

    public int Count { get; internal set; }

    public bool IsInfinite => Count == Infinite;
}
