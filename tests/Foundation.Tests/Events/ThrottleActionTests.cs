using System.Globalization;
using VelModule.TeamRef;

namespace Coppermere.Foundation.Tests.Events;

public sealed class ThrottleActionTests
{
    private readonly List<string> _calls = [];
    private GameLoop _loop;
    private ThrottleAction<int> _action;

    [SetUp]
    public void SetUp()
    {
        _calls.Clear();
        _loop = new();
        _action = new(1);
        _action.AddListener(Record);
    }

    [TearDown]
    public void TearDown() => _loop.Dispose();

    [TestCase("1 at 0, 2 at 0.2, 3 at 0.5", "3 at 1.5")]
    [TestCase("1 at 0, 2 at 0.9, 3 at 1.8, 4 at 2.7", "4 at 3.7")]
    [TestCase("1 at 0, 2 at 1.5", "1 at 1, 2 at 2.5")]
    [TestCase("7 at 0", "7 at 1, 8 at 2", Description = "a listener starts the next burst")]
    public void Burst_is_reported_once_with_the_latest_value(string raised, string calls)
    {
        var raises = raised.Split(", ").Select(raise => raise.Split(" at "))
            .ToDictionary(raise => (int)Math.Round(10 * double.Parse(raise[1], CultureInfo.InvariantCulture)), raise => int.Parse(raise[0]));
        for (var tenth = 0; tenth < 50; tenth++)
        {
            if (raises.TryGetValue(tenth, out var data)) _action.ThrottleInvoke(data);
            _loop.Step(0.1f);
        }
        Assert.That(string.Join(", ", _calls), Is.EqualTo(calls));
    }

    [Test]
    public void Immediate_call_is_not_delayed_and_removed_listeners_are_not_called()
    {
        _action.ThrottleInvoke(1);
        _action.InvokeImmediately(2);
        Assert.That(_calls, Is.EqualTo(new[] { "2 at 0" }));
        _action.RemoveListener(Record);
        _loop.Step(2);
        Assert.That(_calls, Has.Count.EqualTo(1));
    }

    [Test]
    public void Two_values_are_delivered_together()
    {
        var both = new ThrottleAction<string, int>(1);
        both.AddListener(Record);
        both.ThrottleInvoke("old", 1);
        both.ThrottleInvoke("new", 2);
        _loop.Step(1);
        both.InvokeImmediately("last", 3);
        both.RemoveListener(Record);
        both.InvokeImmediately("ignored", 4);
        Assert.That(_calls, Is.EqualTo(new[] { "new 2", "last 3" }));

        void Record(string text, int number) => _calls.Add($"{text} {number}");
    }

    private void Record(int data)
    {
        _calls.Add(string.Create(CultureInfo.InvariantCulture, $"{data} at {Math.Round(_loop.Clock.RealNow, 1)}"));
        if (data == 7) _action.ThrottleInvoke(8);
    }
}
