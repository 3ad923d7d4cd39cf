using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>Sells boosters by the three for coins. The first three of what players use on the board are a gift.</summary>
public static class BoosterShop
{
    private const string Origin = "BoosterPurchasePopup";

    private static readonly BoosterType[] Gifts =
        [BoosterType.HAMMER, BoosterType.SWITCH, BoosterType.VERTICAL, BoosterType.HORIZONTAL, BoosterType.RAINBOW_PLAY];

    /// <summary>False when the player has too few coins: then nothing happens.</summary>
    public static bool TryToBuyBooster(BoosterInfo booster)
    {
        var price = Prices.OfPack(booster.Type);
        if (Wallet.GetItemCount("coin") < price) return false;
        Wallet.Use("coin", price, Origin);
        Wallet.Gain(booster.InventoryItemId, Prices.BoostersInPack, Origin);
        return true;
    }

    /// <summary>The booster that a level brings, until the player has taken the gift.</summary>
    public static BoosterInfo? GetFreeUnlockBooster(int level) =>
        BoosterInfo.All.FirstOrDefault(booster => Gifts.Contains(booster.Type) && booster.MinLevelIndex == level && !Preferences.Current.HasKey(KeyOf(booster)));

    public static void TakeFreeUnlockBooster(BoosterInfo booster)
    {
        if (Preferences.Current.HasKey(KeyOf(booster))) return;
        Preferences.Current.SetInt(KeyOf(booster), 1);
        Wallet.Gain(booster.InventoryItemId, Prices.BoostersInPack, Origin);
    }

    private static string KeyOf(BoosterInfo booster) => "FREE_UNLOCK_BOOSTER_" + booster.Type;
}
