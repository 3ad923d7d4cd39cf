using Coppermere.Support;
using VelModule.CommonLog;

namespace Coppermere.Services.Tests;

public sealed class PerformanceTests : ServicesFixture
{
    private readonly CountedEvents _counted = new();

    [SetUp]
    public void Listen()
    {
        _counted.Forget();
        _counted.Listen();
    }

    [Test]
    public void A_way_is_told_when_it_begins_and_when_it_has_led_somewhere()
    {
        _ = new LoadingTimeLogger();
        new PerformanceInfoLogger("Map").Leave();
        _ = new PerformanceInfoLogger("Level");
        Assert.That(Told("starts_today", "way", "timing", "where"), Is.EqualTo(["1 1 Enter Map", "1 1 Leave Map", "1 2 Enter Level"]));
    }

    [Test]
    public void A_level_is_told_of_every_ten_seconds_until_it_is_over()
    {
        Play(seconds: 25);
        Play(seconds: 12);
        Assert.That(Told("levels_today", "seconds", "moves"), Is.EqualTo(["1 10 10", "1 20 20", "2 10 10"]));
    }

    /// <summary>With a move each second.</summary>
    private void Play(int seconds)
    {
        var level = new PerformanceInfoPlayLogger();
        for (var second = 0; second < seconds; second++)
        {
            level.AddMoveCount(1);
            Wait(1);
        }
        level.Finish();
        Wait(20);
    }

    private IEnumerable<string> Told(params string[] names) =>
        _counted.Of("Performanceinfo").Select(one => string.Join(' ', names.Select(name => one[name])));
}
