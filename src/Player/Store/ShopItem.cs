using System.Globalization;

namespace VovUzorudid.Store;

/// <summary>What the store sells for money.</summary>
/// <param name="Id">Under which the payment store knows it, too.</param>
/// <param name="Name">As the player reads it.</param>
/// <param name="Price">In dollars.</param>
/// <param name="Rewards">What the player gets.</param>
public sealed record ShopItem(string Id, string Name, decimal Price, params IReadOnlyList<RewardInfo> Rewards)
{
    /// <summary>Sold for coins of the season, and not for money. Null: for money.</summary>
    public Sale? ForCoins { get; init; }

    /// <summary>For as long as the payment store names no price.</summary>
    internal static string InDollars(decimal price) => "$" + price.ToString(CultureInfo.InvariantCulture);
}
