namespace Custom;

/// <summary>Tells how many the player has of something. New ones count when they have landed there.</summary>
/// <param name="itemId">Its name in the wallet.</param>
/// <param name="name">The name of its thing.</param>
/// <param name="place">52 units high.</param>
/// <param name="more">Where there are more of them; null if nowhere.</param>
public class ItemBar(string itemId, string name, Box place, Action? more = null) : CurrencyBar(name, ItemPictures.Of(itemId), place, more), IGainAnimatable
{
    public bool IsValidGainUI(RewardInfo reward) => reward.ItemId == itemId;

    public Vector2 GetDestPos() => Icon.WorldPosition;

    public void OnArrived() => Landing.Show(Icon);

    protected override void OnUpdate() => Count = Wallet.GetItemCount(itemId) - RewardsOnTheWay.Current.CountOf(itemId);
}
