namespace VovUzorudid.Store;

/// <summary>
/// What the shop of the running season offers. Each bundle is sold once a season and opens the next one; the last is a
/// present.
/// </summary>
public static class SeasonShelf
{
    private const string BuyYearKey = "_SEASON_BUNDLE_BUY_YEAR_KEY";

    private static readonly ShopItem[] NewSpring =
    [
        TallymanConfig.GetShopItemByID("spring1")!,
        TallymanConfig.GetShopItemByID("spring2")!,
        new("newspringbonus1", "Spring Bonus", 0, RewardInfo.Hammer(2), RewardInfo.HoneyBrush(2), RewardInfo.HoneyStick(2), RewardInfo.Line(3), RewardInfo.Bomb(3), RewardInfo.Rainbow(3)),
    ];

    /// <summary>Those that the player can still get. None when no season is on.</summary>
    public static IReadOnlyList<ShopItem> Bundles => Season.Current == Season.NewSpring ? [.. NewSpring.Where(bundle => !IsBought(bundle))] : [];

    /// <summary>Has to be bought before; null when the bundle is open.</summary>
    public static ShopItem? GetUnlockCondition(ShopItem bundle) =>
        Array.IndexOf(NewSpring, bundle) is > 0 and var place && !IsBought(NewSpring[place - 1]) ? NewSpring[place - 1] : null;

    /// <summary>Hands the present over. False when it is locked, or has been taken, or its season is over.</summary>
    public static bool TryTake(ShopItem present)
    {
        if (present.Price > 0 || !Bundles.Contains(present) || GetUnlockCondition(present) is not null) return false;
        SetBought(present);
        RewardManager.GiveRewards(present.Rewards, "EventBundle");
        return true;
    }

    /// <summary>It doesn't come again this season. Whoever calls saves.</summary>
    internal static void SetBought(ShopItem item)
    {
        if (NewSpring.Contains(item)) Preferences.Current.SetInt(item.Id + BuyYearKey, Season.NewSpring.Plan.From.Year);
    }

    public static void SaveData(UGD data)
    {
        if (Season.Current == Season.NewSpring) (data.nsb1by, data.nsb2by, data.nsbb1by) = (BuyYear(NewSpring[0]), BuyYear(NewSpring[1]), BuyYear(NewSpring[2]));
    }

    public static void LoadData(UGD data)
    {
        if (Season.Current != Season.NewSpring) return;
        foreach (var (bundle, year) in NewSpring.Zip([data.nsb1by, data.nsb2by, data.nsbb1by])) Preferences.Current.SetInt(bundle.Id + BuyYearKey, year);
    }

    private static bool IsBought(ShopItem bundle) => BuyYear(bundle) == Season.NewSpring.Plan.From.Year;

    private static int BuyYear(ShopItem bundle) => Preferences.Current.GetInt(bundle.Id + BuyYearKey);
}
