namespace Custom;

/// <summary>Asks before something is bought in the store that charges nothing, and says so.</summary>
public sealed class PurchaseSheet : IPurchaseSheet
{
    public async Task<Reason> Ask(ShopItem item, string price)
    {
        var notice = new Notice("Purchase", "mascot_gift", "Buy this?", $"{item.Name}, {price}.\nNo money is charged here.", "Buy", "Cancel");
        return await NoticePopup.Kind.Show(notice) == true ? Reason.None : Reason.UserCancelled;
    }
}
