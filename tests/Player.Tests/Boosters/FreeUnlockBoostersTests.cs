namespace Coppermere.Player.Tests;

public sealed class FreeUnlockBoostersTests : NewPlayer
{
    [Test]
    public void Level_that_unlocks_a_booster_gives_three_of_it_once()
    {
        Assert.That((FreeUnlockBoosters.Find(6), FreeUnlockBoosters.Find(7)?.Type), Is.EqualTo(((BoosterInfo?)null, BoosterType.HAMMER)));
        var hammer = BoosterInfo.Of(BoosterType.HAMMER);
        var before = hammer.Count;
        FreeUnlockBoosters.Take(hammer);
        FreeUnlockBoosters.Take(hammer);
        Restart();
        Assert.That((hammer.Count, FreeUnlockBoosters.Find(7)), Is.EqualTo((before + 3, (BoosterInfo?)null)));
    }
}
