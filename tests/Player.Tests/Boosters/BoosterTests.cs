namespace Coppermere.Player.Tests;

public sealed class BoosterTests : NewPlayer
{
    [Test]
    public void A_booster_that_is_free_for_a_while_is_not_used_up()
    {
        var line = BoosterInfo.Of(BoosterType.LINE);
        Wallet.Gain(line.InventoryItemId, 1, "test");
        RewardManager.GiveReward(new(RewardType.TIME, line.InventoryItemId, 30), "test");
        line.Spend("test");
        Assert.That((line.Count, line.IsUsable(3)), Is.EqualTo((1, true)));
        Pass(minutes: 31);
        line.Spend("test");
        Assert.That((line.Count, line.IsUsable(10)), Is.EqualTo((0, false)));
    }

    [TestCase(0, 7, true)]
    [TestCase(5, 3, false)]
    [TestCase(6, 3, true)] // what the road has brought stays
    public void A_booster_comes_with_its_level(int cleared, int level, bool isThere)
    {
        PlayerInfo.Clear(cleared);
        Assert.That(BoosterInfo.Of(BoosterType.HAMMER).IsUnlocked(level), Is.EqualTo(isThere));
    }
}
