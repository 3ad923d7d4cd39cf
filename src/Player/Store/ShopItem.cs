using System.Globalization;

namespace VovUzorudid.Store;

/// <summary>What the store sells for money.</summary>
/// <param name="Id">The payment store knows it under this name, too.</param>
/// <param name="Name">What the player reads.</param>
/// <param name="Price">In dollars.</param>
/// <param name="Rewards">What the player gets.</param>
public sealed record ShopItem(string Id, string Name, decimal Price, params IReadOnlyList<RewardInfo> Rewards)
{
    public ItemType Type { get; init; }

    /// <summary>What payment stores have to know of it.</summary>
    public ProductType ProductType { get; init; }

    /// <summary>The subscription of which it is a term. Null for everything else.</summary>
    public string? ParentId { get; init; }

    /// <summary>What it does, in two lines, where its contents don't tell.</summary>
    public string Description { get; init; } = "";

    /// <summary>Its name in a payment store that has names of its own. Of an action: "button@target.method".</summary>
    public string ProductId { get => field ?? Id; init; }

    /// <summary>Sold for coins of the season, and not for money. Null: for money.</summary>
    public Sale? ForCoins { get; init; }

    /// <summary>Presents cost nothing.</summary>
    public bool IsCashPrice => ForCoins is null && Price > 0;

    /// <summary>It wasn't taken out of the shop since the game began.</summary>
    public bool Enabled => !TallymanInstance.Instance.IsDisabled(Id);

    /// <summary>What lasts for ever is sold once.</summary>
    public bool IsSellable =>
        Enabled && (Rewards.Count == 0 || Wallet.Get(Rewards[0].ItemId) is not { } item || (!item.IsInfinite && (item.Consumable || item.Count == 0)));

    /// <summary>How much of each thing comes with the coins. Null where that differs, and where there is nothing but coins.</summary>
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

    /// <summary>As the payment store names the price, or has named it last.</summary>
    public string GetPriceString() =>
        Preferences.Current.GetString(ServerPriceKey) is { Length: > 0 } price ? price : "$" + Price.ToString(CultureInfo.InvariantCulture);

    /// <summary>What stands on the button of an action.</summary>
    public string GetBuyButtonName() => Action.Button;

    /// <summary>By its name: what has to do something then.</summary>
    public string GetActionTarget() => Action.Target;

    /// <summary>What the target does.</summary>
    public string GetActionMethod() => Action.Method;

    /// <summary>Keeps the price for as long as the store can't be asked.</summary>
    internal void SetServerPrice(string price)
    {
        if (price != Preferences.Current.GetString(ServerPriceKey)) Preferences.Current.SetString(ServerPriceKey, price);
    }
}
