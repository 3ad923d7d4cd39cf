using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>Gives the player a free pack of a booster in the level that unlocks it.</summary>
public static class FreeUnlockBoosters
{
    private static readonly BoosterType[] Gifts =
        [BoosterType.HAMMER, BoosterType.SWITCH, BoosterType.VERTICAL, BoosterType.HORIZONTAL, BoosterType.RAINBOW_PLAY];

    /// <summary>Returns the booster that a level unlocks. Null if there is none, or if the player has already taken the gift.</summary>
    public static BoosterInfo? Find(int level) =>
        BoosterInfo.All.FirstOrDefault(
            booster => Gifts.Contains(booster.Type) && booster.MinLevelIndex == level && !Preferences.Current.HasKey(KeyOf(booster)));

    public static void Take(BoosterInfo booster)
    {
        if (Preferences.Current.HasKey(KeyOf(booster))) return;
        Preferences.Current.SetInt(KeyOf(booster), 1);
        Wallet.Gain(booster.InventoryItemId, Sales.BoostersInPack, "BoosterPurchasePopup");
    }

    private static string KeyOf(BoosterInfo booster) => "FREE_UNLOCK_BOOSTER_" + booster.Type;
}
