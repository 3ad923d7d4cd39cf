namespace Custom;

/// <summary>A pack of coins.</summary>
public sealed class StoreItemCoin : StoreItem
{
    private readonly Thing _coins;

    public StoreItemCoin(ShopItem item, Action<StoreItem> buy) : base(item, new(338, 206), Box.TopLeft(134, 60, 190, 98), buy)
    {
        _coins = new("Picture", Box.BottomLeft(196, 144, 6, 20), new Image(Info.Picture) { TakesTouches = false });
        Add(
            new Thing("Count", Box.Top(230, 50, x: 34, y: 11),
                new Label($"<sprite=0> {item.Rewards[0].Count:N0}", 40, Info.Card.OnBand) { Pictures = [World.Current.Pictures["coin"]] }),
            _coins,
            BuyButton.Thing);
    }

    public override IReadOnlyList<Thing> Contents => [_coins];
}
