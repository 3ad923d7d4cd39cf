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

    /// <summary>Presents cost nothing.</summary>
    public bool IsCashPrice => ForCoins is null && Price > 0;

    /// <summary>It wasn't taken out of the shop since the game began.</summary>
    public bool Enabled => !TallymanInstance.Instance.IsDisabled(Id);

    /// <summary>What lasts for ever is sold once.</summary>
    public bool IsSellable => Enabled && (Rewards.Count == 0 || Wallet.Get(Rewards[0].ItemId) is not { } item || (!item.IsInfinite && (item.Consumable || item.Count == 0)));

    private string ServerPriceKey => "Vel_SISP_" + Id;

    /// <summary>As the payment store names the price, or has named it last.</summary>
    public string GetPriceString() => Preferences.Current.GetString(ServerPriceKey) is { Length: > 0 } price ? price : "$" + Price.ToString(CultureInfo.InvariantCulture);

    /// <summary>For as long as the store can't be asked.</summary>
    internal void SetServerPrice(string price)
    {
        if (price != Preferences.Current.GetString(ServerPriceKey)) Preferences.Current.SetString(ServerPriceKey, price);
    }
}
