using VelModule.CommonLog;

namespace Custom;

/// <summary>Offers one bundle for money. Returns true if the player has bought it.</summary>
public sealed class BundlePopup : BasePopupHandler<string>
{
    /// <summary>The popup's parameter is the bundle's id in the store.</summary>
    public static readonly PopupKind<string, bool> Kind = new(nameof(BundlePopup), () => new BundlePopup());

    private const float ItemSize = 70;
    private const float CountHeight = 52; // height of the count below the items, if one count applies to all
    // Height of the panel's center, so that a double click on "Next!" or "End the level" can't hit the price.
    private const float Middle = 64;

    private readonly Thing _confetti = new("Confetti", new Box(0, 0, 0, 660), new SortGroup());
    private readonly Label _coins = new("", 64, GameText.OnBoard) { Pictures = [World.Current.Pictures["coin"]] };
    private readonly Thing _items = new("Items", new Box(550, ItemSize, 0, -146), new Row(gap: 8));
    private string _id = "";
    private bool _isForLevel;
    private bool _hasExpired;

    protected override bool HandleClickOutside => true;

    /// <summary>Opens the popup without a request by the player.</summary>
    public static Task<bool> OpenAutomatically(string id)
    {
        ChanceInfoLogger.Current.Announce(nameof(BundlePopup), How.EVENT_EXPOSURE);
        return Kind.Show(id);
    }

    protected override void OnOpen(string id)
    {
        var item = TallymanConfig.GetShopItemByID(id) ?? throw new ArgumentException($"There is no bundle {id}.");
        _id = id;
        _isForLevel = id == LevelClearBundle.BundleId;
        BundleOffers.SetDidShowNow(id);
        var look = StoreItemInfo.Of(id);
        foreach (var reward in item.Rewards.Skip(1)) _items.Add(new RewardDrawer(reward, new(ItemSize, ItemSize), hasCount: item.CountOfEach is null));
        _coins.Text = $"<sprite=0> {item.Rewards[0].Count:N0}";
        Body.Add(new Panel(new(630, 860, 0, Middle),
            new Thing("Field", Box.Top(550, 424, y: 88), new Image("panel_inner"))
            {
                new Thing("Rays", new Box(420, 420, 0, 20), new Image("shine_small"), new ShineRotate(12)),
                new Thing("Picture", new Box(420, 308, 0, 40), new Image(look.Picture)),
                new Thing("Coins", new Box(400, 80, 0, -160), _coins),
            },
            _items,
            new TextButton(ButtonStyle.Green, item.GetPriceString(), new(350, 116, 0, -300), () => Buy(item).Forget()) { IsGuarded = true }.Thing)
        {
            Title = _isForLevel ? $"You won level {LevelClearBundle.CurrentLevel}!" : item.Name,
            CloseAction = () => Close(false),
        });
        if (item.CountOfEach is { } count)
        {
            _items.Box!.Offset += new Vector2(0, CountHeight / 2);
            _items.Parent!.Add(new Thing("Count", new Box(500, CountHeight, 0, -198), new Label($"×{count:N0} each", 46, GameText.OnBoard)));
        }
        if (look.UsualCoins > 0) _coins.Thing.Add(new CrossedOutCoins(look.UsualCoins, Box.Left(64, 40, x: 16)));
        if (look.Badge is { } badge) Body.Add(badge.Build(new(136, 162, 216, Middle + 192)));
        if (BundleOffers.GetTimerKey(id) is { } timer) Body.Add(new TimeTag(timer, new(150, 50, -196, Middle + 304), () => _hasExpired = true));
        if (StoreShelf.IsOnlyOneChance(item)) Body.Add(new OneTimeLabel(new(148, 36, -182, Middle + 300)));
        Body.Add(_confetti);
    }

    protected override void OnOpened()
    {
        if (!_isForLevel || LevelClearBundle.HadSeenPopup) return;
        EffectHandler.CreateEffect("ClearConfetti", _confetti);
        LevelClearBundle.SetSeenPopup();
    }

    // Closes an expired offer, but not during a purchase.
    protected override void OnUpdate()
    {
        if (_hasExpired) OnEscape();
    }

    protected override void OnClosed() => BundleOffers.SetClosedNow(_id);

    private async Task Buy(ShopItem item)
    {
        if (await Checkout.BuyItem(item, [_coins.Thing, .. _items.Children])) Close(true);
    }
}
