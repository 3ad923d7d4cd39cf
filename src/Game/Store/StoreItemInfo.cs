namespace Custom;

/// <summary>How the store shows an article. Its name, price and contents are in the catalog.</summary>
/// <param name="ItemId">Id of the article in the catalog.</param>
/// <param name="Picture">Name of the picture of its contents.</param>
public sealed record StoreItemInfo(string ItemId, string Picture)
{
    public static readonly IReadOnlyList<StoreItemInfo> CoinPacks =
    [
        new("coin70", "coins_1"),
        new("coin200", "coins_2"),
        new("coin420", "coins_3"),
        new("coin870", "coins_4"),
        new("coin1800", "coins_5"),
        new("coin3800", "coins_6"),
    ];

    public static readonly IReadOnlyList<StoreItemInfo> Bundles =
    [
        new("fruitsbundle", "bundle_1"),
        new("fruitsjambundle", "bundle_2"),
        new("fruitstartbundle", "bundle_5") { Card = CardStyle.Gold, Badge = new("badge_most_popular", "Our\nfavorite") },
        new("fruitsboxbundle", "bundle_3"),
        new("fruitsgardenbundle", "bundle_4"),
        new("fruitspartybundle", "bundle_6") { Card = CardStyle.Gold, Badge = new("badge_best_value", "Biggest\nbasket") },

        new("beginnersbundle", "bundle_beginner") { Card = CardStyle.Gold, Badge = More(560), UsualCoins = 70 },
        new("weekendbundle", "bundle_weekend") { Card = CardStyle.Weekend, Badge = More(280) },
        new("dontgiveup1", "bundle_dont_give_up_1") { Badge = More(460) },
        new("dontgiveupvol2", "bundle_dont_give_up_2") { Badge = More(200) },
        new("hardlvbundle", "bundle_hard_level") { Badge = More(330) },
        new("levelclearbundle", "bundle_level_clear") { Badge = More(300) },
        new("springbundle", "season_gift_spring") { Badge = More(570) },
        new(PremiumPassManager.BundleItemId, "pass_ticket"),
    ];

    private static readonly IReadOnlyList<StoreItemInfo> SeasonBundles =
    [
        .. Season.All.Select(season => new StoreItemInfo(season.Id + "CoinBundle", "season_gift_" + season.Look) { Card = CardStyle.Gold }),
        new("holiday1", "season_gift_holiday") { Badge = More(250), UsualCoins = 210 },
        new("holiday2", "season_gift_holiday") { Badge = More(260), UsualCoins = 245 },
        new("holidaybonus1", "season_gift_holiday") { Card = CardStyle.Gold },
        new("holiday3", "season_gift_holiday") { Badge = More(270), UsualCoins = 315 },
        new("holiday4", "season_gift_holiday") { Badge = More(300), UsualCoins = 350 },
        new("holidaybonus2", "season_gift_holiday") { Card = CardStyle.Gold },
        new("valentine1", "season_gift_hearts") { Badge = More(420) },
        new("valentine2", "season_gift_hearts") { Badge = More(480) },
        new("valentine3", "season_gift_hearts") { Badge = More(570) },
        new("spring1", "season_gift_spring") { Badge = More(350) },
        new("spring2", "season_gift_spring") { Badge = More(480) },
        new("newspringbonus1", "season_gift_spring") { Card = CardStyle.Gold },
    ];

    public CardStyle Card { get; private init; } = CardStyle.Plain;

    /// <summary>A special advantage of the offer; null for none.</summary>
    public BundleBadge? Badge { get; private init; }

    /// <summary>Number of coins that the same money usually buys, to be shown beside the offer. 0 for none.</summary>
    public int UsualCoins { get; private init; }

    public static StoreItemInfo Of(string itemId) => CoinPacks.Concat(Bundles).Concat(SeasonBundles).First(info => info.ItemId == itemId);

    /// <param name="percent">How much more the offer contains than coins for the same money.</param>
    private static BundleBadge More(int percent) => new("badge_best_value", $"{percent}%\nmore");
}

/// <summary>A rosette on an offer.</summary>
/// <param name="Picture">Name of the picture. It has room for two lines.</param>
/// <param name="Text">One or two lines.</param>
public sealed record BundleBadge(string Picture, string Text)
{
    public Thing Build(Box place) => new("Badge", place, new Image(Picture) { TakesTouches = false })
    {
        new Thing("Text", Box.Top(place.Size.X * 0.57f, place.Size.Y * 0.86f),
            new Label(Text, place.Size.Y / 6, Picture == "badge_most_popular" ? GameText.OnPurple : GameText.OnRed) { Shrinks = true }),
    };
}
