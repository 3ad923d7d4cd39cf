using HeartSystem;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>Hands over what the player has won, found or bought.</summary>
public static class RewardManager
{
    /// <param name="reward">What the player gets.</param>
    /// <param name="reason">Where it comes from, for the log.</param>
    public static void GiveReward(RewardInfo reward, string reason)
    {
        switch (reward)
        {
            case { ItemId: "bonus_max_heart" }:
                HeartManager.AddBonusMaxHeartTime(TimeSpan.FromMinutes(reward.Count), 6);
                break;
            case { ItemId: "heart_max_7" }:
                HeartManager.AddBonusMaxHeartTime(TimeSpan.FromMinutes(reward.Count), 7);
                break;
            case { ItemId: "piggybank_max_500" }:
                PiggyBankManager.AddMax500Time(reward.Count);
                break;
            case { Type: RewardType.TIME, ItemId: "heart" or "infinity_heart" }:
                HeartManager.AddInfiniteHeartTime(reward.Count);
                break;
            case { ItemId: "heart" }:
                MailBox.AddSavedHeart(reward.Count);
                break;
            case { Type: RewardType.TIME } when BoosterInfo.Of(reward.ItemId) is { } booster:
                booster.AddInfiniteTime(reward.Count);
                break;
            default:
                Wallet.Gain(reward.ItemId, reward.Count, reason);
                break;
        }
    }

    /// <summary>Stores them at once.</summary>
    public static void GiveRewards(IEnumerable<RewardInfo> rewards, string reason)
    {
        foreach (var reward in rewards) GiveReward(reward, reason);
        Wallet.Save();
    }
}
