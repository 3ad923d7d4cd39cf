namespace VovUzorudid.Store;

/// <summary>What the store sells for money.</summary>
/// <param name="Id">Under which the store knows it, too.</param>
/// <param name="Name">As the player reads it.</param>
/// <param name="Price">In dollars. The store names the price that is paid.</param>
/// <param name="Rewards">What the player gets.</param>
public sealed record ShopItem(string Id, string Name, decimal Price, params IReadOnlyList<ShopItem.Package> Rewards)
{
    public readonly record struct Package(string ItemId, int Count);
}
