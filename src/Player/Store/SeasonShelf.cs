using VelModule.CommonLog;

namespace VovUzorudid.Store;

/// <summary>Bundles that are only sold during a season. Players can buy each of them once a season.</summary>
public static class SeasonShelf
{
    private const string BuyYearKey = "_SEASON_BUNDLE_BUY_YEAR_KEY";

    /// <summary>
    /// The shelves in a season's own shop. The next shelf opens when the player has everything on the current shelf. The bundles of a shelf have to
    /// be bought in their order, and the last bundle is free.
    /// </summary>
    private static readonly Dictionary<Season, ShopItem[][]> Shelves = new()
    {
        [Season.Holiday] =
        [
            [
                .. ForMoney("holiday1", "holiday2"),
                new("holidaybonus1", "Holiday Bonus 1", 0, RewardInfo.HoneyStick(1), RewardInfo.Switcher(1),
                    RewardInfo.Rainbow(2), RewardInfo.Bomb(2), RewardInfo.Line(2), RewardInfo.HoneyBrush(1)),
            ],
            [
                .. ForMoney("holiday3", "holiday4"),
                new("holidaybonus2", "Holiday Bonus 2", 0, RewardInfo.HoneyStick(2), RewardInfo.Switcher(2),
                    RewardInfo.Rainbow(3), RewardInfo.Bomb(2), RewardInfo.Line(2), RewardInfo.HoneyBrush(2)),
            ],
        ],
        [Season.NewSpring] =
        [
            [
                .. ForMoney("spring1", "spring2"),
                new("newspringbonus1", "Spring Bonus", 0, RewardInfo.HoneyStick(2), RewardInfo.Hammer(2),
                    RewardInfo.Rainbow(3), RewardInfo.Bomb(3), RewardInfo.Line(3), RewardInfo.HoneyBrush(2)),
            ],
        ],
    };

    /// <summary>Season bundles in the regular shop.</summary>
    private static readonly Dictionary<Season, ShopItem[]> InRegularShop = new() { [Season.Valentine] = ForMoney("valentine1", "valentine2", "valentine3") };

    /// <summary>Earlier versions sold these bundles at New Year. Saved games still contain when they were bought.</summary>
    private static readonly string[] OldNewYearBundles = ["newyearbundle1", "newyearbundle2", "newyearbundle3"];

    /// <summary>Bundles in the season's own shop that the player can still get. Empty outside of seasons.</summary>
    public static IReadOnlyList<ShopItem> Bundles => [.. ShelfOf(Season.Current).Where(bundle => !IsBought(bundle))];

    /// <summary>Bonus for completing the current shelf. Null if there is none: only the holiday season has one.</summary>
    public static IReadOnlyList<RewardInfo>? Bonus =>
        Season.Current == Season.Holiday && Array.IndexOf(Shelves[Season.Holiday], ShelfOf(Season.Holiday)) is >= 0 and var tier
            ? RewardTables.HolidayBonus[tier]
            : null;

    /// <summary>Season bundles in the regular shop that the player can still get.</summary>
    internal static IEnumerable<ShopItem> InStore => InRegularShopOf(Season.Current).Where(bundle => !IsBought(bundle));

    /// <summary>Bundles of the current season, and the fields in which a saved game stores when they were bought.</summary>
    private static IEnumerable<(string BundleId, string Year)> Years =>
        (Season.Current == Season.NewYear ? OldNewYearBundles : AllOf(Season.Current).Select(bundle => bundle.Id)).Zip(Season.Current?.BundleYears ?? []);

    /// <summary>Returns the bundle that the player has to buy first. Null if there is none.</summary>
    public static ShopItem? GetUnlockCondition(ShopItem bundle)
    {
        var shelf = ShelfOf(Season.Current);
        return Array.IndexOf(shelf, bundle) is > 0 and var place && !IsBought(shelf[place - 1]) ? shelf[place - 1] : null;
    }

    /// <summary>Null if the item doesn't belong to a season.</summary>
    public static Season? SeasonOf(ShopItem item) => Season.All.FirstOrDefault(season => AllOf(season).Contains(item));

    /// <summary>Gives the player the free bundle of a shelf and the shelf's bonus. Returns false if the bundle isn't available.</summary>
    public static bool TryTake(ShopItem gift)
    {
        if (gift.Price > 0 || !Bundles.Contains(gift) || GetUnlockCondition(gift) is not null) return false;
        using var operation = new TallymanTransactionLogger();
        foreach (var reward in Bonus ?? []) RewardManager.GiveReward(reward, "christmas_bundle_bonus");
        SetBought(gift);
        RewardManager.GiveRewards(gift.Rewards, "EventBundle"); // GiveRewards also stores that the bundle was taken
        return true;
    }

    /// <summary>Makes the item unavailable for the rest of the season. The caller has to save.</summary>
    internal static void SetBought(ShopItem item)
    {
        if (SeasonOf(item) is { } season) SetSeasonBundleBuyYear(item.Id, season.Plan.From.Year);
    }

    public static void SaveData(UGD data)
    {
        // Bundles of other seasons are saved as not bought (0), because a purchase only counts until the end of its season.
        foreach (var year in Season.All.SelectMany(season => season.BundleYears)) data[year] = 0;
        foreach (var (bundleId, year) in Years) data[year] = GetSeasonBundleBuyYear(bundleId);
    }

    public static void LoadData(UGD data)
    {
        foreach (var (bundleId, year) in Years) SetSeasonBundleBuyYear(bundleId, data[year]);
    }

    private static ShopItem[] ForMoney(params string[] ids) => [.. ids.Select(id => TallymanConfig.GetShopItemByID(id)!)];

    private static ShopItem[] ShelfOf(Season? season) =>
        season is null ? [] : Shelves.GetValueOrDefault(season, []).FirstOrDefault(shelf => !Array.TrueForAll(shelf, IsBought)) ?? [];

    private static ShopItem[] InRegularShopOf(Season? season) => season is null ? [] : InRegularShop.GetValueOrDefault(season, []);

    private static IEnumerable<ShopItem> AllOf(Season? season) =>
        season is null ? [] : Shelves.GetValueOrDefault(season, []).SelectMany(shelf => shelf).Concat(InRegularShopOf(season));

    private static bool IsBought(ShopItem bundle) => GetSeasonBundleBuyYear(bundle.Id) == Season.Current?.Plan.From.Year;

    /// <summary>0 if the player has never had the bundle.</summary>
    private static int GetSeasonBundleBuyYear(string bundleId) => Preferences.Current.GetInt(bundleId + BuyYearKey);

    private static void SetSeasonBundleBuyYear(string bundleId, int year) => Preferences.Current.SetInt(bundleId + BuyYearKey, year);
}
