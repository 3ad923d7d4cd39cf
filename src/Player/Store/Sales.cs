using HeartSystem;

namespace VovUzorudid.Store;

/// <summary>Offers that cost coins of the game, with their prices and goods. Another one is <see cref="SeasonCoinBundle"/>.</summary>
public static class Sales
{
    public const int BoostersInPack = 3;

    public const int SpinsInPack = 3;

    private const int HeartPrice = 9; // coins for each missing life

    private static readonly Dictionary<BoosterType, int> BoosterPacks = new()
    {
        [BoosterType.LINE] = 50,
        [BoosterType.BOMB] = 70,
        [BoosterType.RAINBOW] = 90,
        [BoosterType.HAMMER] = 100,
        [BoosterType.SWITCH] = 100,
        [BoosterType.HORIZONTAL] = 180,
        [BoosterType.VERTICAL] = 180,
        [BoosterType.RAINBOW_PLAY] = 200,
    };

    public static Sale Hearts =>
        new((HeartManager.GetMaxHeart() - HeartManager.GetHeart()) * HeartPrice, "HeartPopup", () => HeartManager.SetMaxHeart("buy_heart"));

    public static Sale HourOfHearts { get; } = new(380, "HeartPopup", () => RewardManager.GiveReward(RewardInfo.InfiniteHeart(60), "HeartPopup"));

    public static Sale Spins { get; } = new(100, "DailySpinPopup", () => DailySpinManager.AddSpinItem(SpinsInPack));

    /// <summary>A single spin for coins of the season. Null outside of seasons.</summary>
    public static Sale? SeasonSpin =>
        Season.Current is { } season ? new(20, "DailySpinPopup", () => DailySpinManager.AddSpinItem(1)) { Coin = season.Coin } : null;

    public static Sale Of(BoosterInfo booster) =>
        new(BoosterPacks[booster.Type], "BoosterPurchasePopup", () => Wallet.Gain(booster.InventoryItemId, BoostersInPack, "BoosterPurchasePopup"));

    /// <summary>Returns the sale of more moves for a lost level. The caller has to add the moves to the level.</summary>
    public static Sale Of(ContinueInfo offer) => new(offer.Cost, "ContinuePopup", () => Continues.SetUsed(offer));
}
