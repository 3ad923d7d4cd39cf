namespace Custom;

/// <summary>Offers one bundle for money. Answers whether the player has bought it.</summary>
public sealed class BundlePopup : BasePopupHandler
{
    /// <summary>Asked for by the bundle's id in the store.</summary>
    public static readonly PopupKind<string, bool> Kind = new(nameof(BundlePopup), () => new BundlePopup());

    private const float ItemSize = 70;

    /// <summary>The picture of each bundle, and how much more there is in it than coins alone would buy, in percent.</summary>
    private static readonly Dictionary<string, (string Picture, int Bonus)> Looks = new()
    {
        ["beginnersbundle"] = ("bundle_beginner", 560),
        ["weekendbundle"] = ("bundle_weekend", 280),
        ["dontgiveup1"] = ("bundle_dont_give_up_1", 460),
        ["dontgiveupvol2"] = ("bundle_dont_give_up_2", 200),
        ["hardlvbundle"] = ("bundle_hard_level", 330),
        ["levelclearbundle"] = ("bundle_level_clear", 300),
    };

    private readonly Thing _items = new("Items", new Box(550, 110, 0, -146), new Row(gap: 8));

    /// <summary>All that can be offered.</summary>
    public static IReadOnlyCollection<string> Bundles => Looks.Keys;

    protected override bool HandleClickOutside => true;

    protected override void OnWillEnter(object? param)
    {
        base.OnWillEnter(param);
        if (param is not string id || TallymanConfig.GetShopItemByID(id) is not { } item) throw new ArgumentException($"There is no bundle {param}.");
        BundleOffers.SetDidShowNow(id);
        var (picture, bonus) = Looks[id];
        foreach (var reward in item.Rewards.Skip(1)) _items.Add(new RewardDrawer(reward, new(ItemSize, ItemSize)));
        Body.Add(new Panel(new(630, 860),
            new Thing("Field", Box.Top(550, 424, y: 88), new Image("panel_inner"))
            {
                new Thing("Rays", new Box(420, 420, 0, 20), new Image("shine_small"), new ShineRotate(12)),
                new Thing("Picture", new Box(420, 308, 0, 40), new Image(picture)),
                new Thing("Coins", new Box(400, 80, 0, -160), new Label($"<sprite=0> {item.Rewards[0].Count:N0}", 64, GameText.OnBoard) { Pictures = [World.Pictures["coin"]] }),
                new Thing("Bonus", new Box(136, 162, 216, 150), new Image("badge_best_value"))
                {
                    new Thing("Text", Box.Fill(0, 34, 0, 0), new Label($"{bonus}%\nmore", 30, GameText.OnRed)),
                },
            },
            _items,
            new TextButton(ButtonStyle.Green, Tallyman.GetPriceString(item), new(350, 116, 0, -300), () => Buy(item).Forget()).Thing)
        {
            Title = item.Name,
            Closes = () => Close(false),
        });
    }

    private async Task Buy(ShopItem item)
    {
        var output = await Tallyman.Purchase(item.Id);
        if (!output.Ok)
        {
            if (output.Reason != Reason.UserCancelled) Notice.BuyFail.Kind.Show(null).Forget();
            return;
        }

        var rewards = item.Rewards.Select(reward => new GainedRewardItem(reward, new(ItemSize, ItemSize))).ToArray();
        foreach (var reward in rewards) _items.Add(reward);
        await CurrencyOverlay.Instance.Gain(rewards);
        Close(true);
    }
}
