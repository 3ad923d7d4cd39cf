namespace Custom;

/// <summary>A card of the store. It shows an article, with its price on the button that buys it.</summary>
public abstract class StoreItem : Part
{
    /// <param name="size">Size of the card.</param>
    /// <param name="buttonPlace">Place of the button with the price.</param>
    /// <param name="buy">Called when the player clicks the button.</param>
    protected StoreItem(ShopItem item, Vector2 size, Box buttonPlace, Action<StoreItem> buy) : base(item.Id, new Box(size.X, size.Y))
    {
        Item = item;
        Info = StoreItemInfo.Of(item.Id);
        Add(new Image(Info.Card.Picture) { TakesTouches = false });
        BuyButton = new(
            (item.ForCoins is null ? ButtonStyle.Green : ButtonStyle.Orange).Small, // orange for season coins, which are easy to see on it
            item.ForCoins is { } sale ? $"<sprite=0> {sale.Price}" : item.IsCashPrice ? item.GetPriceString() : "Free!",
            buttonPlace, new CustomButtonGreenWithLock(() => buy(this)))
        {
            Pictures = [World.Current.Pictures[ItemPictures.Of(Season.Current?.Coin ?? Items.Coin)]],
            IsGuarded = item.ForCoins is not null || item.IsCashPrice,
        };
    }

    public ShopItem Item { get; }

    /// <summary>Things that show the rewards, one for each, in the same order. The rewards fly to the player from there.</summary>
    public abstract IReadOnlyList<Thing> Contents { get; }

    protected StoreItemInfo Info { get; }

    protected TextButton BuyButton { get; }
}
