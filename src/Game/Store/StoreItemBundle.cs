namespace Custom;

/// <summary>A bundle of boosters, mostly together with coins.</summary>
public sealed class StoreItemBundle : StoreItem
{
    private const float BoosterWidth = 54;
    private const float BoosterWidthWithoutCount = 44;
    private const float CountWidth = 76; // width of a count that applies to all boosters

    private readonly Thing _coins;
    private readonly Thing _boosters = new("Boosters", Box.TopLeft(386, 76, 288, 131), new Image("card_inner") { TakesTouches = false });
    private readonly Thing _row;

    public StoreItemBundle(ShopItem item, Action<StoreItem> buy) : base(item, new(686, 226), Box.TopLeft(160, 60, 512, 70), buy)
    {
        _coins = new("Coins", Box.TopLeft(210, 62, Info.UsualCoins > 0 ? 310 : 294, 68));
        var count = item.CountOfEach;
        _row = new("Row", count is null ? new(386, 76) : Box.Left(386 - CountWidth, 76, x: 5), new Row());
        _boosters.Add(_row);
        if (count is not null)
            _boosters.Add(new Thing("Count", Box.Right(CountWidth, 76))
            {
                new Thing("Number", new Box(CountWidth - 4, 42, 0, 11), new Label($"×{count}", 38, GameText.OnBoard) { Shrinks = true }),
                new Thing("Each", new Box(CountWidth - 4, 26, 0, -20), new Label("each", 24, GameText.OnBoard)),
            });
        foreach (var reward in item.Rewards)
        {
            if (reward.ItemId != Items.Coin)
                _row.Add(new StoreItemCount(reward, count is null ? BoosterWidth : BoosterWidthWithoutCount, hasCount: count is null));
            else _coins.Add(new Label($"<sprite=0> {reward.Count:N0}", 54, GameText.OnOrange) { Pictures = [World.Current.Pictures["coin"]] });
        }
        Add(
            new Thing("Title", Box.TopLeft(336, 50, 296, 11), new Label(item.Name, 38, Info.Card.OnBand) { Shrinks = true }),
            new Thing("Picture", Box.BottomLeft(282, 207, 6, 20), new Image(Info.Picture) { TakesTouches = false }),
            _coins,
            _boosters,
            BuyButton.Thing);
        if (Info.UsualCoins > 0) Add(new CrossedOutCoins(Info.UsualCoins, Box.TopLeft(46, 26, 294, 86)).Thing);
        if (item.ForCoins is { } sale) Add(Savings(sale));
        if (StoreShelf.IsOnlyOneChance(item)) Add(new OneTimeLabel(Box.TopLeft(148, 36, 112, -12)).Thing);
        if (Info.Badge is { } badge) Add(badge.Build(Box.TopLeft(112, 134, -12, -22)));
        if (BundleOffers.GetTimerKey(item.Id) is { } timer) Add(new TimeTag(timer, Box.BottomLeft(150, 50, 82, -10)).Thing);
    }

    // Creates a gauge that shows how much of the price the player has already saved in season coins.
    private static Thing Savings(Sale sale)
    {
        var gauge = new GaugeWithText(Box.TopLeft(184, 46, 304, 78));
        gauge.UpdateGauge(Wallet.GetItemCount(sale.Coin), sale.Price, instant: true).Forget();
        return gauge.Thing;
    }

    public override IReadOnlyList<Thing> Contents => _coins.Find<Label>() is null ? _row.Children : [_coins, .. _row.Children];

    /// <summary>Name of a bundle that must be bought first; null if this one is open.</summary>
    public string? UnlockCondition
    {
        init
        {
            if (value is null) return;
            BuyButton.Button.IsUsable = false;
            BuyButton.Button.OnClickNotInteractable = () => TextBubble.Show($"Opens after the\n{value}", new(-60, 110), BuyButton.Thing);
        }
    }
}
