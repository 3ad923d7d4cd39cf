using VovUzorudid.Store;

namespace Coppermere.Player.Tests;

public sealed class BoosterShopTests : NewPlayer
{
    [TestCase(49, 49, 0)]
    [TestCase(50, 0, 3)]
    public void Three_boosters_come_for_their_price(int coins, int left, int bought)
    {
        var line = BoosterInfo.Of(BoosterType.LINE);
        Wallet.Gain("coin", coins, "test");
        Assert.That(BoosterShop.TryToBuyBooster(line), Is.EqualTo(bought > 0));
        Assert.That((Wallet.GetItemCount("coin"), line.Count), Is.EqualTo((left, bought)));
    }

    [Test]
    public void The_level_that_brings_a_tool_gives_three_of_it_once()
    {
        Assert.That((BoosterShop.GetFreeUnlockBooster(6), BoosterShop.GetFreeUnlockBooster(7)?.Type), Is.EqualTo(((BoosterInfo?)null, BoosterType.HAMMER)));
        var hammer = BoosterInfo.Of(BoosterType.HAMMER);
        var before = hammer.Count;
        BoosterShop.TakeFreeUnlockBooster(hammer);
        BoosterShop.TakeFreeUnlockBooster(hammer);
        Restart();
        Assert.That((hammer.Count, BoosterShop.GetFreeUnlockBooster(7)), Is.EqualTo((before + 3, (BoosterInfo?)null)));
    }
}
