namespace Coppermere.Player.Tests;

public sealed class FreeBoosterTests : NewPlayer
{
    [TestCase(20, 5, false)]
    [TestCase(21, 1, false)]
    [TestCase(21, 2, true)]
    public void It_is_for_those_who_are_stuck(int level, int losses, bool isOffered)
    {
        FailCount.Set(level, losses);
        Assert.That(FreeBooster.CanGive(level), Is.EqualTo(isOffered));
    }

    [Test]
    public void It_comes_once_in_each_run_of_the_game()
    {
        FailCount.Set(21, 2);
        var booster = FreeBooster.Give("test");
        Assert.That((booster.Count, FreeBooster.CanGive(21)), Is.EqualTo((1, false)));
        Restart();
        Assert.That(FreeBooster.CanGive(21));
    }
}
