using VelModule.CommonLog;

namespace VovUzorudid.Store;

/// <summary>What is sold only in a season, and there only once.</summary>
public static class SeasonShelf
{
    private const string BuyYearKey = "_SEASON_BUNDLE_BUY_YEAR_KEY";

    /// <summary>
    /// The shelves of a season's own shop, one after another: the next is filled when the player has all of the last. On each of
    /// them a bundle opens the next one, and the last is a present.
    /// </summary>
    private static readonly Dictionary<Season, ShopItem[][]> Shelves = new()
    {
        [Season.Holiday] =
        [
            [
                .. Sold("holiday1", "holiday2"),
                new("holidaybonus1", "Holiday Bonus 1", 0, RewardInfo.HoneyStick(1), RewardInfo.Switcher(1),
                    RewardInfo.Rainbow(2), RewardInfo.Bomb(2), RewardInfo.Line(2), RewardInfo.HoneyBrush(1)),
            ],
            [
                .. Sold("holiday3", "holiday4"),
                new("holidaybonus2", "Holiday Bonus 2", 0, RewardInfo.HoneyStick(2), RewardInfo.Switcher(2),
                    RewardInfo.Rainbow(3), RewardInfo.Bomb(2), RewardInfo.Line(2), RewardInfo.HoneyBrush(2)),
            ],
        ],
        [Season.NewSpring] =
        [
            [
                .. Sold("spring1", "spring2"),
                new("newspringbonus1", "Spring Bonus", 0, RewardInfo.HoneyStick(2), RewardInfo.Hammer(2),
                    RewardInfo.Rainbow(3), RewardInfo.Bomb(3), RewardInfo.Line(3), RewardInfo.HoneyBrush(2)),
            ],
        ],
    };

    /// <summary>They lie in the shop that is always open.</summary>
    private static readonly Dictionary<Season, ShopItem[]> Guests = new() { [Season.Valentine] = Sold("valentine1", "valentine2", "valentine3") };

    /// <summary>Earlier versions sold them at the turn of the year. Nothing is left of them but when that was.</summary>
    private static readonly string[] OfNewYear = ["newyearbundle1", "newyearbundle2", "newyearbundle3"];

    /// <summary>The bundles in the season's own shop that the player can still get. None when no season is on.</summary>
    public static IReadOnlyList<ShopItem> Bundles => [.. ShelfOf(Season.Current).Where(bundle => !IsBought(bundle))];

    /// <summary>What the player gets on top when he has all of a shelf. Only the holidays bring it.</summary>
    public static IReadOnlyList<RewardInfo>? Bonus =>
        Season.Current == Season.Holiday && Array.IndexOf(Shelves[Season.Holiday], ShelfOf(Season.Holiday)) is >= 0 and var tier
            ? RewardTables.HolidayBonus[tier]
            : null;

    /// <summary>The bundles of the season in the shop that is always open.</summary>
    internal static IEnumerable<ShopItem> InStore => GuestsOf(Season.Current).Where(bundle => !IsBought(bundle));

    /// <summary>The bundles of the season that is on, and the names under which a saved game keeps when they were bought.</summary>
    private static IEnumerable<(string BundleId, string Year)> Years =>
        (Season.Current == Season.NewYear ? OfNewYear : AllOf(Season.Current).Select(bundle => bundle.Id)).Zip(Season.Current?.BundleYears ?? []);

    /// <summary>Has to be bought before; null when the bundle is open.</summary>
    public static ShopItem? GetUnlockCondition(ShopItem bundle)
    {
        var shelf = ShelfOf(Season.Current);
        return Array.IndexOf(shelf, bundle) is > 0 and var place && !IsBought(shelf[place - 1]) ? shelf[place - 1] : null;
    }

    /// <summary>Null for what belongs to none.</summary>
    public static Season? SeasonOf(ShopItem item) => Season.All.FirstOrDefault(season => AllOf(season).Contains(item));

    /// <summary>
    /// Hands the present over, and with it the bonus: it is the last on its shelf. False when it is locked, or has been taken, or
    /// its season is over.
    /// </summary>
    public static bool TryTake(ShopItem present)
    {
        if (present.Price > 0 || !Bundles.Contains(present) || GetUnlockCondition(present) is not null) return false;
        using var operation = new TallymanTransactionLogger();
        foreach (var reward in Bonus ?? []) RewardManager.GiveReward(reward, "christmas_bundle_bonus");
        SetBought(present);
        RewardManager.GiveRewards(present.Rewards, "EventBundle"); // stores all of it at once
        return true;
    }

    /// <summary>It doesn't come again this season. Whoever calls saves.</summary>
    internal static void SetBought(ShopItem item)
    {
        if (SeasonOf(item) is { } season) SetSeasonBundleBuyYear(item.Id, season.Plan.From.Year);
    }

    public static void SaveData(UGD data)
    {
        foreach (var year in Season.All.SelectMany(season => season.BundleYears)) data[year] = 0; // those of other seasons stay so
        foreach (var (bundleId, year) in Years) data[year] = GetSeasonBundleBuyYear(bundleId);
    }

    public static void LoadData(UGD data)
    {
        foreach (var (bundleId, year) in Years) SetSeasonBundleBuyYear(bundleId, data[year]);
    }

    private static ShopItem[] Sold(params string[] ids) => [.. ids.Select(id => TallymanConfig.GetShopItemByID(id)!)];

    private static ShopItem[] ShelfOf(Season? season) =>
        season is null ? [] : Shelves.GetValueOrDefault(season, []).FirstOrDefault(shelf => !Array.TrueForAll(shelf, IsBought)) ?? [];

    private static ShopItem[] GuestsOf(Season? season) => season is null ? [] : Guests.GetValueOrDefault(season, []);

    private static IEnumerable<ShopItem> AllOf(Season? season) =>
        season is null ? [] : Shelves.GetValueOrDefault(season, []).SelectMany(shelf => shelf).Concat(GuestsOf(season));

    private static bool IsBought(ShopItem bundle) => GetSeasonBundleBuyYear(bundle.Id) == Season.Current?.Plan.From.Year;

    /// <summary>0 when the player never had it.</summary>
    private static int GetSeasonBundleBuyYear(string bundleId) => Preferences.Current.GetInt(bundleId + BuyYearKey);

    private static void SetSeasonBundleBuyYear(string bundleId, int year) => Preferences.Current.SetInt(bundleId + BuyYearKey, year);
}
