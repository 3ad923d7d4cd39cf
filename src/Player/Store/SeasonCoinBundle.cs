namespace VovUzorudid.Store;

/// <summary>A bundle of boosters that costs coins of the season. Players can buy it as often as they like.</summary>
public static class SeasonCoinBundle
{
    private const string Origin = "EventBundle";
    private const int Price = 120;

    private static readonly Dictionary<Season, ShopItem> All = Season.All.ToDictionary(season => season, Make);

    /// <summary>Null outside of seasons.</summary>
    public static ShopItem? Current => Season.Current is { } season ? All[season] : null;

    private static ShopItem Make(Season season)
    {
        var booster = season == Season.Holiday ? RewardInfo.Switcher(1) : RewardInfo.Hammer(1);
        RewardInfo[] rewards = [RewardInfo.HoneyStick(1), booster, RewardInfo.Rainbow(1), RewardInfo.Bomb(1), RewardInfo.Line(1), RewardInfo.HoneyBrush(1)];
        return new(season.Id + "CoinBundle", season.Name + " Bundle", 0, rewards)
        {
            ForCoins = new(Price, Origin, () => RewardManager.GiveRewards(rewards, Origin)) { Coin = season.Coin, IsOpen = () => Season.Current == season },
        };
    }
}
