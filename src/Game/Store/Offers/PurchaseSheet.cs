namespace Custom;

/// <summary>Asks the player to confirm a purchase in the store that charges nothing.</summary>
public sealed class PurchaseSheet : IPurchaseSheet
{
    public async Task<Reason> Ask(ShopItem item, string price) => await PurchasePopup.Kind.Show(new(item.Name, price)) ?? Reason.UserCancelled;
}
