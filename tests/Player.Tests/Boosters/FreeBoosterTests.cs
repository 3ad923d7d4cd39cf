namespace Coppermere.Player.Tests;

public sealed class FreeBoosterTests : NewPlayer
{
    [TestCase(20, 5, false)]
    [TestCase(21, 1, false)]
    [TestCase(21, 2, true)]
    public void Free_booster_is_offered_after_several_losses(int level, int losses, bool isOffered)
    {
        FailCount.Set(level, losses);
        Assert.That(FreeBooster.CanGive(level), Is.EqualTo(isOffered));
    }

    [Test]
    public void Free_booster_is_given_once_per_start_of_the_game()
    {
        FailCount.Set(21, 2);
        var booster = FreeBooster.Give("test");
        Assert.That((booster.Count, FreeBooster.CanGive(21)), Is.EqualTo((1, false)));
        Restart();
        Assert.That(FreeBooster.CanGive(21));
    }
}
