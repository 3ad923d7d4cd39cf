using VelModule.TimeUtility;

namespace Coppermere.Team.Tests;

public sealed class TimerManagerTests : ServicesFixture, ITimerDataSource
{
    private static readonly TimerType Oven = new(7, "Oven");
    private static readonly TimerType Kettle = new(8, "Kettle");

    private readonly Dictionary<int, (DateTime Start, DateTime End)> _timers = [];
    private readonly List<TimerEventType> _events = [];

    private static TimerManager Timers => TimerManager.Instance;

    [SetUp]
    public void Open()
    {
        _timers.Clear();
        _events.Clear();
        Timers.Initialize(this);
    }

    // Values in each row: start and end of the timer in seconds from now, before and after adding 60 seconds.
    [TestCase(null, null, 0, 60)]
    [TestCase(-10, 30, -10, 90)]
    [TestCase(-7200, -3600, 0, 60, Description = "ended long ago")]
    [TestCase(100, 200, 0, 60, Description = "starts in the future")]
    public void Adding_time_extends_a_running_timer_or_starts_a_new_one(int? start, int? end, int newStart, int newEnd)
    {
        if (start is { } from && end is { } to) _timers[Oven.Val] = (InSeconds(from), InSeconds(to));
        Timers.AddTimer(Oven, min: 1);
        Assert.That(_timers[Oven.Val].Start, Is.EqualTo(InSeconds(newStart)).Within(2).Seconds);
        Assert.That(Timers.GetEndTime(Oven), Is.EqualTo(InSeconds(newEnd)).Within(2).Seconds);
        Assert.That((Timers.IsRunning(Oven), Timers.IsRunning(Kettle)), Is.EqualTo((true, false)));
    }

    [Test]
    public void Timer_end_is_reported_once_per_end()
    {
        foreach (var type in Enum.GetValues<TimerEventType>()) Listen(type);
        Timers.RemoveListener(Oven, Listen(TimerEventType.TimerRunning)); // this listener is removed before the first check
        Wait(seconds: 1);
        Timers.AddTimerSecond(Oven, 100);
        Wait(seconds: 1);
        Assert.That(TakeEvents(), Is.EqualTo(new[] { TimerEventType.TimerAdded, TimerEventType.TimerRunning }));
        for (var times = 0; times < 2; times++)
        {
            Timers.AddTimer(Oven, InSeconds(-1));
            Wait(seconds: 3);
            Assert.That(TakeEvents(), Is.EqualTo(new[] { TimerEventType.TimerAdded, TimerEventType.TimerEnd }));
        }
        Timers.AddTimer(Oven, Timers.GetEndTime(Oven));
        Assert.That(TakeEvents(), Is.Empty, "the same end time changes nothing");
        Assert.That((Timers.IsRunning(Oven), _timers), Is.EqualTo((false, new Dictionary<int, (DateTime, DateTime)>())));
    }

    [TestCase("1.03:00:00", "over", "2 days")]
    [TestCase("01:02:03", "over", "01:02:03")]
    [TestCase("00:00:00", "over", "over")]
    [TestCase("00:00:00", null, "00:00:00")]
    public void Remaining_time_is_formatted(string remaining, string? end, string text) =>
        Assert.That(TimeSpan.Parse(remaining).ToRemainTimeText("{0} days", end), Is.EqualTo(text));

    bool ITimerDataSource.GetTimer(int key, out DateTime start, out DateTime end)
    {
        var exists = _timers.TryGetValue(key, out var timer);
        (start, end) = timer;
        return exists;
    }

    void ITimerDataSource.SaveTimer(int key, DateTime start, DateTime end) => _timers[key] = (start, end);

    void ITimerDataSource.ClearTimer(int key) => _timers.Remove(key);

    private static DateTime InSeconds(int seconds) => ServerTime.DeviceTime().AddSeconds(seconds);

    private int Listen(TimerEventType type) => Timers.AddListener(Oven, type, (_, _) => _events.Add(type));

    private TimerEventType[] TakeEvents()
    {
        TimerEventType[] events = [.. _events];
        _events.Clear();
        return events;
    }
}
