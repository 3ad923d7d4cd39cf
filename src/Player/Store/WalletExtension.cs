namespace VovUzorudid.Store;

/// <summary>What the store sells goes into the wallet as a whole, and comes out of it so.</summary>
public static class WalletExtension
{
    extension(Wallet)
    {
        /// <summary>All that belongs to an article of the store.</summary>
        public static void Gain(ShopItem item, string origin)
        {
            foreach (var reward in item.Rewards) RewardManager.GiveReward(reward, origin);
        }

        /// <summary>Takes back what belongs to an article, as far as the player still has it.</summary>
        public static void Refund(ShopItem item)
        {
            foreach (var reward in item.Rewards) Wallet.Current.Refund(reward.ItemId, reward.Count);
        }
    }
}
