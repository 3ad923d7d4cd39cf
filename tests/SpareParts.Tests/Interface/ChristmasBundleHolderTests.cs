using Coppermere.Player;
using Custom;
using VovUzorudid.Store;

namespace Coppermere.SpareParts.Tests;

public sealed class ChristmasBundleHolderTests
{
    [Test]
    public void Counts_each_kind_of_board_booster_once()
    {
        var bundle = new ShopItem("gift", "Gift", 0,
            RewardInfo.Coin(100), RewardInfo.Hammer(2), RewardInfo.Switcher(1), RewardInfo.Hammer(1), RewardInfo.Bomb(3));
        Assert.That(ChristmasBundleHolder.GetPlayBoosterCount(bundle), Is.EqualTo(2));
    }
}
