using VelModule.CommonLog;
using VovUzorudid.Store;

namespace Coppermere.Player;

public static class RewardManager
{
    private const int MinutesPerItem = 30; // the log counts this many minutes as one item

    /// <param name="reason">Source of the reward, for the log.</param>
    public static void GiveReward(RewardInfo reward, string reason)
    {
        var effect = InventoryConfig.Effects.GetValueOrDefault(reward.ItemId);
        if (reward.IsTime && effect?.GiveMinutes is { } giveMinutes)
        {
            giveMinutes(reward.Count);
            TallymanLogger.InventoryLog(Wallet.Get(reward.ItemId) ?? new(reward.ItemId), reward.Count / MinutesPerItem, reason);
        }
        else if (!reward.IsTime && effect?.GiveItems is { } giveItems) giveItems(reward.Count); // lives are logged when they are taken out of the mailbox
        else Wallet.Gain(reward.ItemId, reward.Count, reason);
    }

    /// <summary>Gives the player several rewards, and writes them to the disk at once, together with all other unsaved changes.</summary>
    public static void GiveRewards(IEnumerable<RewardInfo> rewards, string reason)
    {
        using var operation = new TallymanTransactionLogger();
        foreach (var reward in rewards) GiveReward(reward, reason);
        Wallet.Save();
    }
}
