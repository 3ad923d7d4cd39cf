namespace Coppermere.Stage.Desktop.Tests;

public sealed class FixedTimestepTests
{
    [TestCase(30)]
    [TestCase(59.94)]
    [TestCase(60)]
    [TestCase(144)]
    [TestCase(240)]
    public void The_game_has_the_same_speed_on_every_display(double framesPerSecond)
    {
        var pace = new FixedTimestep();
        var steps = 0;
        for (var i = 0; i < framesPerSecond * 10; i++) steps += pace.StepsFor(1 / framesPerSecond);
        Assert.That(steps, Is.EqualTo(10 * Clock.Rate).Within(1));
    }

    [Test]
    public void The_game_does_not_catch_up_after_a_pause()
    {
        var pace = new FixedTimestep();
        Assert.That(pace.StepsFor(30), Is.LessThanOrEqualTo(5));
        Assert.That(pace.StepsFor(Clock.Step), Is.EqualTo(1));
    }
}
