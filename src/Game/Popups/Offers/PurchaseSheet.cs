namespace Custom;

/// <summary>Asks before something is bought in the store that charges nothing, and says so.</summary>
public sealed class PurchaseSheet : IPurchaseSheet
{
    public async Task<Reason> Ask(ShopItem item, string price)
    {
        var message = new Message("Buy this?", $"{item.Name}, {price}.\nNo money is charged here.", "Buy", "Cancel");
        return await MessagePopup.Kind.Show(message) == true ? Reason.None : Reason.UserCancelled;
    }
}
