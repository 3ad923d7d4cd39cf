using HeartSystem;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>
/// Connects the parts of this project. Its folders may only call downwards, from Visits to Store, Events, Hearts, Levels, Rewards and Wallet. Calls
/// in the other direction, such as the effects of an item, are registered here. Every program that uses this project has to call <see cref="Connect"/> first.
/// </summary>
public static class PlayerParts
{
    private static readonly Dictionary<string, GainEffect> Effects = new(BoosterInfo.All.Select(BoosterForMinutes))
    {
        [Items.Heart] = new() { GiveItems = MailBox.AddSavedHeart, GiveMinutes = HeartManager.AddInfiniteHeartTime },
        [Items.InfiniteHeart] = new() { GiveMinutes = HeartManager.AddInfiniteHeartTime },
        [Items.SixHearts] = new() { GiveMinutes = minutes => HeartManager.AddBonusMaxHeartTime(TimeSpan.FromMinutes(minutes), 6) },
        [Items.SevenHearts] = new() { GiveMinutes = minutes => HeartManager.AddBonusMaxHeartTime(TimeSpan.FromMinutes(minutes), 7) },
        [Items.LargerPiggyBank] = new() { GiveMinutes = PiggyBankManager.AddMax500Time },
        [Items.LevelControl] = new() { Gained = level => LevelJournal.Current.ClearLevelUntil(level) },
        [Items.PiggyBank] = new() { Gained = _ => PiggyBankManager.Open(PiggyBankManager.GetCoins()) },
        [Items.FullPiggyBank] = new() { Gained = _ => PiggyBankManager.Open(PiggyBankManager.GetMaxCoin()) },
        [Items.GoldenPass] = new() { Gained = _ => PremiumPassManager.Unlock() },
        [Items.GoldenPassBundle] = new() { Gained = _ => PremiumPassManager.Unlock() },
        [Items.CrownProtection] = new() { Gained = _ => CrownProtection.Protect() },
    };

    public static void Connect()
    {
        InventoryConfig.Effects = Effects;
        LevelJournal.Booking = new LevelBooking();
        PiggyBankManager.IsBuying = () => Tallyman.IsPurchasing;
    }

    private static KeyValuePair<string, GainEffect> BoosterForMinutes(BoosterInfo booster) =>
        new(booster.InventoryItemId, new() { GiveMinutes = booster.AddInfiniteTime });
}
