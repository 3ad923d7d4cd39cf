using Coppermere.Player;
using VovUzorudid.Store;

namespace Custom;

public static class ChristmasBundleHolderExtension
{
    private static readonly string[] PlayBoosters = [Items.Hammer, Items.HoneyBrush, Items.HoneyStick, Items.Switcher];

    extension(ChristmasBundleHolder)
    {
        /// <summary>Number of different boosters in a bundle that players use during a level.</summary>
        public static int GetPlayBoosterCount(ShopItem bundleInfo) =>
            PlayBoosters.Count(booster => bundleInfo.Rewards.Any(reward => reward.ItemId == booster));
    }
}
