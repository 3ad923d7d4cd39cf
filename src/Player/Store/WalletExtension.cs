namespace VovUzorudid.Store;

/// <summary>Adds articles of the store to the wallet, and takes them back.</summary>
public static class WalletExtension
{
    extension(Wallet)
    {
        public static void Gain(ShopItem item, string origin)
        {
            foreach (var reward in item.Rewards) RewardManager.GiveReward(reward, origin);
        }

        /// <summary>Takes back everything in the article that the player still has.</summary>
        public static void Refund(ShopItem item)
        {
            foreach (var reward in item.Rewards) Wallet.Current.Refund(reward.ItemId, reward.Count);
        }
    }
}
