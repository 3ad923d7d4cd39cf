using System.Text;
using Coppermere.Content;
using Coppermere.Loop;
using Coppermere.Player;

namespace Coppermere.Support;

/// <summary>Days on which events take place, for players of any level.</summary>
public static class EventDays
{
    /// <param name="events">The names of their classes. All others rest.</param>
    public static void Open(params IEnumerable<string> events)
    {
        var table = Encoding.UTF8.GetBytes(string.Join('\n', events.Select(name => $"{name} 0 on")));
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { [EventPlan.Path] = table }).Before(Resources.Current);
    }

    /// <summary>The next one, at a minute to midnight.</summary>
    public static void GoTo(DayOfWeek day)
    {
        var clock = GameLoop.Current.The<DeviceClock>();
        while (DateTimeWrapper.Today.DayOfWeek != day) clock.TimeDiff += 60 * 60;
        clock.TimeDiff += (long)TimeHelper.GetSpanUntilTomorrow().TotalSeconds - 60;
    }

    public static void PassMidnight() => GameLoop.Current.The<DeviceClock>().TimeDiff += 2 * 60;
}
