using HeartSystem;

namespace VovUzorudid.Store;

/// <summary>All that is sold for coins of the game, each with its price and its goods.</summary>
public static class Sales
{
    /// <summary>Boosters are sold by threes.</summary>
    public const int BoostersInPack = 3;

    /// <summary>Turns of the daily wheel are sold by threes as well.</summary>
    public const int SpinsInPack = 3;

    private const int Heart = 9; // each one that is missing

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

    /// <summary>All lives that are missing.</summary>
    public static Sale Hearts => new((HeartManager.GetMaxHeart() - HeartManager.GetHeart()) * Heart, "HeartPopup", () => HeartManager.SetMaxHeart("buy_heart"));

    public static Sale HourOfHearts { get; } = new(380, "HeartPopup", () => RewardManager.GiveReward(RewardInfo.InfiniteHeart(60), "HeartPopup"));

    public static Sale Spins { get; } = new(100, "DailySpinPopup", () => DailySpinManager.AddSpinItem(SpinsInPack));

    /// <summary>A single one, for coins of the season. Null when none is on.</summary>
    public static Sale? SeasonSpin =>
        Season.Current is { } season ? new(20, "DailySpinPopup", () => DailySpinManager.AddSpinItem(1)) { Coin = season.Coin } : null;

    public static Sale Of(BoosterInfo booster) =>
        new(BoosterPacks[booster.Type], "BoosterPurchasePopup", () => Wallet.Gain(booster.InventoryItemId, BoostersInPack, "BoosterPurchasePopup"));

    /// <summary>More moves for a lost level. The moves themselves are handed over there.</summary>
    public static Sale Of(ContinueInfo offer) => new(offer.Cost, "ContinuePopup", () => Continues.SetUsed(offer));
}
