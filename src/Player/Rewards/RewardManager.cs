using VelModule.CommonLog;
using VovUzorudid.Store;

namespace Coppermere.Player;

/// <summary>Hands over what the player has won, found or bought.</summary>
public static class RewardManager
{
    private const int MinutesOfOne = 30; // the log counts things

    /// <param name="reward">What the player gets.</param>
    /// <param name="reason">Where it comes from, for the log.</param>
    public static void GiveReward(RewardInfo reward, string reason)
    {
        var effect = InventoryConfig.Effects.GetValueOrDefault(reward.ItemId);
        if (reward.IsTime && effect?.GiveMinutes is { } giveMinutes)
        {
            giveMinutes(reward.Count);
            TallymanLogger.InventoryLog(Wallet.Get(reward.ItemId) ?? new(reward.ItemId), reward.Count / MinutesOfOne, reason);
        }
        else if (!reward.IsTime && effect?.GiveSingly is { } giveSingly) giveSingly(reward.Count); // they are gained when he takes them out
        else Wallet.Gain(reward.ItemId, reward.Count, reason);
    }

    /// <summary>Stores them at once.</summary>
    public static void GiveRewards(IEnumerable<RewardInfo> rewards, string reason)
    {
        using var operation = new TallymanTransactionLogger();
        foreach (var reward in rewards) GiveReward(reward, reason);
        Wallet.Save();
    }
}
