using Utility;

namespace Custom;

/// <summary>The shop of a season: first a bundle for season coins, then a few bundles that unlock each other in turn.</summary>
public sealed class EventStorePopup : BasePopupHandler
{
    public static readonly PopupKind<object> Kind = new(nameof(EventStorePopup), () => new EventStorePopup());

    private const string TimerKey = "SeasonEventShop_TIMER_KEY";

    private readonly Thing _cards = new("Cards", new Box(686, 946, 0, -142), new Column(gap: 14) { Align = Align.Top });

    private readonly ChristmasBundleHolder _chest = new(new(88, 78, 150, 372));

    private EventStorePopup()
    {
        var season = Season.Current ?? Season.NewSpring; // any season will do if the current one has just ended
        LocalTimerManager.SetTimer(TimerKey, season.Plan.To);
        var title = new TitleBoard("season_title_" + season.Look, "Season Shop", SeasonLook.Of(season).OnTitle, y: 490);
        title.Thing.Add(new TimeTag(TimerKey, Box.Bottom(150, 50, y: -44), () => Close()));
        Body.Add(title);
        Body.Add(_cards);
        Body.Add(_chest);
        Thing.Add(new Thing("Screen", new Box(Canvas.Width, Canvas.Height), new ScreenFitter())
        {
            new ItemBar(season.Coin, season.Name, Box.TopLeft(190, 52, 20, 26)),
            new CoinStatusBarHandler(),
            new Thing("Close", Box.TopRight(76, 80, x: 6, y: 6), new Image("button_red_round"), new CustomButton(OnEscape)),
        });
    }

    protected override bool HandleClickOutside => true;

    protected override void OnOpen()
    {
        Tallyman.Delivered += OnDelivered;
        RefreshStore();
    }

    protected override void OnClosed() => Tallyman.Delivered -= OnDelivered;

    private void OnDelivered(ShopItem item) => RefreshStore();

    private void RefreshStore()
    {
        _chest.Thing.Active = SeasonShelf.Bonus is not null;
        _cards.Clear();
        if (SeasonCoinBundle.Current is { } forCoins) _cards.Add(new StoreItemBundle(forCoins, card => Buy(card).Forget()));
        foreach (var bundle in SeasonShelf.Bundles)
            _cards.Add(new StoreItemBundle(bundle, card => Buy(card).Forget()) { UnlockCondition = SeasonShelf.GetUnlockCondition(bundle)?.Name });
    }

    private async Task Buy(StoreItem card)
    {
        // The last bundle is free. In some seasons, the player also gets a bonus with it, for having bought the others.
        var bonus = card.Item is { Price: 0, ForCoins: null } ? SeasonShelf.Bonus : null;
        if (!await Checkout.BuyItem(card.Item, card.Contents)) return;
        if (bonus is not null) await ChristmasBundleBonusPopup.Open(bonus);
        if (card.Item.IsCashPrice) Notices.BuySuccess.Show().Forget();
        if (IsLive) RefreshStore();
    }
}
