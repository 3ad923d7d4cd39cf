namespace Custom;

/// <summary>Shows how many of an item the player has. New items are counted when they have landed.</summary>
/// <param name="itemId">Id of the item in the wallet.</param>
/// <param name="name">Name of the bar's <see cref="Thing"/>.</param>
/// <param name="place">Place of the bar, 52 units high.</param>
/// <param name="getMore">Opens a place to get more of the item; null for none.</param>
public class ItemBar(string itemId, string name, Box place, Action? getMore = null)
    : CurrencyBar(name, ItemPictures.Of(itemId), place, getMore), IGainAnimatable
{
    public bool IsValidGainUI(RewardInfo reward) => reward.ItemId == itemId;

    public Vector2 GetDestPos() => Icon.WorldPosition;

    public void OnArrived() => Landing.Show(Icon);

    // Not below 0, because the player may have spent a late gift before it is shown.
    protected override void OnUpdate() => Count = Math.Max(0, Wallet.GetItemCount(itemId) - RewardsOnTheWay.Current.CountOf(itemId));
}
