using System.Globalization;

namespace VovUzorudid.Store;

/// <param name="Id">Also the ID in payment stores, unless <see cref="ProductId"/> is set.</param>
/// <param name="Price">In dollars. 0 if the article is free.</param>
public sealed record ShopItem(string Id, string Name, decimal Price, params IReadOnlyList<RewardInfo> Rewards)
{
    public ItemType Type { get; init; }

    public ProductType ProductType { get; init; }

    /// <summary>ID of the subscription that this article is a term of. Null for all other articles.</summary>
    public string? ParentId { get; init; }

    /// <summary>Explanation in two lines, for articles whose contents don't explain them. Otherwise empty.</summary>
    public string Description { get; init; } = "";

    /// <summary>ID in a payment store that uses different IDs. For an action, this is "button@target.method".</summary>
    public string ProductId { get => field ?? Id; init; }

    /// <summary>The sale, if the article costs coins of the season. Null if it costs money.</summary>
    public Sale? ForCoins { get; init; }

    /// <summary>The article costs money: it isn't free, and isn't sold for coins.</summary>
    public bool IsCashPrice => ForCoins is null && Price > 0;

    /// <summary>False if the article was removed from the shop since the start of the game.</summary>
    public bool Enabled => !TallymanInstance.Instance.IsDisabled(Id);

    /// <summary>The player can buy the article. Permanent items can only be bought once.</summary>
    public bool IsSellable =>
        Enabled && (Rewards.Count == 0 || Wallet.Get(Rewards[0].ItemId) is not { } item || (!item.IsInfinite && (item.Consumable || item.Count == 0)));

    /// <summary>Number that the article contains of each item besides coins. Null if the numbers differ, or if there are only coins.</summary>
    public int? CountOfEach =>
        Rewards.Where(reward => reward.ItemId != Items.Coin).Select(reward => reward.Count).Distinct().ToArray() is [var count] ? count : null;

    private (string Button, string Target, string Method) Action
    {
        get
        {
            if (Type == ItemType.Cash2Item) return ("buy", "buy", "buy");
            if (ProductId.Split('@') is [var button, var call] && call.Split('.') is [var target, var method]) return (button, target, method);
            Debugger.Error($"Action ShopItem \"{Id}\" has a malformed price id: it has to be button@target.method.");
            return ("", "", "");
        }
    }

    private string ServerPriceKey => "Vel_SISP_" + Id;

    /// <summary>Returns the last known price in the payment store, or the price in dollars.</summary>
    public string GetPriceString() =>
        Preferences.Current.GetString(ServerPriceKey) is { Length: > 0 } price ? price : "$" + Price.ToString(CultureInfo.InvariantCulture);

    /// <summary>Returns the label of the button for an action.</summary>
    public string GetBuyButtonName() => Action.Button;

    /// <summary>Returns the name of the object that carries out the action.</summary>
    public string GetActionTarget() => Action.Target;

    /// <summary>Returns the name of the action.</summary>
    public string GetActionMethod() => Action.Method;

    /// <summary>Stores the price, for times when the payment store can't be reached.</summary>
    internal void SetServerPrice(string price)
    {
        if (price != Preferences.Current.GetString(ServerPriceKey)) Preferences.Current.SetString(ServerPriceKey, price);
    }
}
