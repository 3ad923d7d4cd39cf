using Coppermere.Support;
using VelModule.CommonLog;

namespace Coppermere.Services.Tests;

public sealed class PerformanceTests : ServicesFixture
{
    private readonly RecordedEvents _counted = new();

    [SetUp]
    public void Listen()
    {
        _counted.DropUnsent();
        _counted.Listen();
    }

    [Test]
    public void Moving_to_a_screen_is_logged_at_start_and_arrival()
    {
        _ = new LoadingTimeLogger();
        new PerformanceInfoLogger("Map").Leave();
        _ = new PerformanceInfoLogger("Level");
        Assert.That(Logged("starts_today", "way", "timing", "where"), Is.EqualTo(["1 1 Enter Map", "1 1 Leave Map", "1 2 Enter Level"]));
    }

    [Test]
    public void Frame_rate_is_logged_every_ten_seconds_until_the_level_ends()
    {
        Play(seconds: 25);
        Play(seconds: 12);
        Assert.That(Logged("levels_today", "seconds", "moves"), Is.EqualTo(["1 10 10", "1 20 20", "2 10 10"]));
    }

    /// <summary>Plays a level with one move per second.</summary>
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

    private IEnumerable<string> Logged(params string[] names) =>
        _counted.Of("Performanceinfo").Select(values => string.Join(' ', names.Select(name => values[name])));
}
