namespace Custom;

/// <summary>Asks before something is bought in the store that charges nothing, and says so.</summary>
public sealed class PurchaseSheet : IPurchaseSheet
{
    public async Task<Reason> Ask(ShopItem item, string price) => await PurchasePopup.Kind.Show(new(item.Name, price)) ?? Reason.UserCancelled;
}
