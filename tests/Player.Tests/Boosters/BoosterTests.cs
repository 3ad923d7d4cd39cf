namespace Coppermere.Player.Tests;

public sealed class BoosterTests : NewPlayer
{
    [Test]
    public void Every_booster_can_be_bought_for_coins()
    {
        foreach (var booster in BoosterInfo.All)
        {
            Assert.That(InventoryConfig.GetInventoryItemByID(booster.InventoryItemId), Is.Not.Null, $"{booster.Type}");
            var before = booster.Count;
            Wallet.Gain(Items.Coin, Sales.Of(booster).Price, "test");
            Assert.That((Sales.Of(booster).TryToBuy(), booster.Count), Is.EqualTo((true, before + Sales.BoostersInPack)), $"{booster.Type}");
        }
    }

    [Test]
    public void Booster_is_not_used_up_while_it_is_free()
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
    [TestCase(6, 3, true)] // boosters stay unlocked in earlier levels
    public void Booster_is_unlocked_by_its_level(int cleared, int level, bool isUnlocked)
    {
        PlayerInfo.Clear(cleared);
        Assert.That(BoosterInfo.Of(BoosterType.HAMMER).IsUnlocked(level), Is.EqualTo(isUnlocked));
    }
}
