namespace Custom;

/// <summary>The shop: a list of bundles, coins and free gifts, below an awning. Wide windows show two offers side by side.</summary>
public sealed class StoreFront : Part
{
    private const float AwningHeight = 180;
    private const float Stripe = 60; // width of a stripe of the awning, alternately red and white
    private const float Gap = 10;
    private const float LineHeight = 206; // height of a row of coin packs

    private readonly Scroll _scroll = new(Vector2.UnitY);
    private readonly Thing _list;
    private int _perLine; // number of offers side by side
    private DateTime _day; // day for which the offers are shown

    /// <param name="foot">Height of the bar or counter that covers the lower end of the list.</param>
    public StoreFront(float foot) : base("Store", new Box(Canvas.Width, Canvas.Height), new ScreenFitter())
    {
        _list = new("List", Box.Fill(0, foot + Gap, 0, AwningHeight), _scroll, new Column(Gap) { Align = Align.Top });
        Add(
            new("Wall", new Box(0, 0), new ScreenFitter(isWide: true), new Image("store_wall") { Shape = ImageShape.Tiled }),
            _list,
            Awning);
    }

    /// <summary>Covers the upper end of the list.</summary>
    public Thing Awning { get; } = new("Awning", Box.Top(0, AwningHeight), new ScreenFitter(isWide: true, isTall: false))
    {
        new Thing("Cloth", SideBox(left: 0, right: 0.5f, extraWidth: Stripe), Cloth()) { Scale = new(-1, 1) },
        new Thing("Cloth", SideBox(left: 0.5f, right: 1), Cloth()),
        new Thing("Sign", Box.Top(Canvas.Width, AwningHeight), new Image("store_awning"))
        {
            new Thing("Text", Box.Top(236, 50, y: 93), new Label("Shop", 44, GameText.OnBoard)),
        },
    };

    /// <summary>Scrolls to the next offers, and from the last ones back to the first.</summary>
    public void ShowMore() => _scroll.Move(_scroll.Offset < _scroll.End - 1 ? _list.Box!.Size.Y * 0.8f : -_scroll.End);

    /// <summary>Scrolls back to the first offers.</summary>
    public void SetContentPosToZero() => _scroll.Move(-_scroll.End);

    protected override void OnEnabled()
    {
        Tallyman.Delivered += OnDelivered;
        _scroll.JumpTo(0); // the shop always opens with its first offers
        RefreshStore();
    }

    protected override void OnUpdate()
    {
        if (_perLine != Canvas.PerLine(World) || _day != DateTimeWrapper.Today) RefreshStore();
    }

    protected override void OnDisabled() => Tallyman.Delivered -= OnDelivered;

    private static Image Cloth() => new("store_awning_side") { Shape = ImageShape.Tiled };

    private void OnDelivered(ShopItem item) => RefreshStore();

    private void RefreshStore()
    {
        _list.Clear();
        (_perLine, _day) = (Canvas.PerLine(World), DateTimeWrapper.Today);
        var width = _perLine * Canvas.Width;
        Thing.Box!.Size = Thing.Box.Size with { X = width };
        foreach (var offers in Offers().Chunk(_perLine))
        {
            var line = new Thing("Line", new Box(width, offers.Max(offer => offer.Box!.Size.Y)), new Row(Gap));
            foreach (var offer in offers) line.Add(offer);
            _list.Add(line);
        }

        var packs = StoreShelf.CoinPacks;
        var perLine = 2 * _perLine;
        var lines = (packs.Count + perLine - 1) / perLine;
        var coins = new Thing("Coins", new Box(width, lines * (LineHeight + Gap) - Gap), new Grid(perLine, Gap));
        foreach (var item in packs) coins.Add(new StoreItemCoin(item, Buy));
        _list.Add(coins);
    }

    private IEnumerable<Thing> Offers()
    {
        foreach (var item in StoreShelf.Bundles) yield return new StoreItemBundle(item, Buy).Thing;
        if (StoreShelf.Pass is { } pass) yield return new StoreItemCustom(pass, Buy).Thing;
        if (!Tallyman.IsRich && RewardVideoAds.IsAvailableRewardVideoAd) yield return VideoOffer();
    }

    private Thing VideoOffer()
    {
        var watch = new TextButton(ButtonStyle.Green.Small, "Watch", Box.Right(160, 60, x: 22, y: 4), () => WatchVideos().Forget());
        watch.Button.IsUsable = RewardVideo.IsAvailable;
        return new("Videos", new Box(686, 116), new Image("list_row") { TakesTouches = false })
        {
            new Thing("Picture", Box.Left(92, 92, x: 24, y: 4), new Image("item_video") { TakesTouches = false }),
            new Thing("Title", Box.Left(360, 44, x: 136, y: 22), new Label("Free gifts", 38, GameText.OnCream) { Align = Align.Left }),
            new Thing("Text", Box.Left(360, 34, x: 136, y: -18),
                new Label($"Films today: {RewardVideo.TodayWatchCount} of {RewardTables.Videos.Count}", 28, GameText.OnCream) { Align = Align.Left }),
            watch,
        };
    }

    private async Task WatchVideos()
    {
        await RewardVideoPopup.Kind.Show();
        if (IsLive) RefreshStore();
    }

    private void Buy(StoreItem card) => BuyAndThank(card).Forget();

    private async Task BuyAndThank(StoreItem card)
    {
        if (!StoreShelf.IsOffered(card.Item)) // the player may already have it, if another saved game was loaded while the shop was open
        {
            RefreshStore();
            return;
        }
        if (!await Checkout.BuyItem(card.Item, card.Contents)) return;
        Notices.BuySuccess.Show().Forget();
        if (IsLive) RefreshStore(); // refreshed here, because Tallyman.Delivered is raised only for purchases with money, not with season coins
    }

    private static Box SideBox(float left, float right, float extraWidth = 0) =>
        new(extraWidth, AwningHeight, extraWidth / 2, -AwningHeight / 2) { AnchorMin = new(left, 1), AnchorMax = new(right, 1) };
}
