using System.Text;
using Coppermere.Content;
using Coppermere.Loop;
using Coppermere.Player;

namespace Coppermere.Support;

/// <summary>Sets the days on which events take place, for players of any level.</summary>
public static class EventDays
{
    /// <param name="events">Class names of the events that take place. All others are off.</param>
    public static void Open(params IEnumerable<string> events) => Plan([.. events.Select(name => $"{name} 0 on")]);

    /// <summary>Opens a season for nine days. All other events are off.</summary>
    public static void Open(Season season) =>
        Plan($"{season.Id}QuestManager 0 on {DateTimeWrapper.Today:yyyy-MM-dd} {DateTimeWrapper.Today.AddDays(9):yyyy-MM-dd}");

    /// <param name="rows">Rows of the event table. Events that aren't listed are off.</param>
    public static void Plan(params string[] rows)
    {
        var table = Encoding.UTF8.GetBytes(string.Join('\n', rows.Prepend("# events"))); // without any text, the game's own table would be used
        Resources.Current = Resources.InMemory(new Dictionary<string, byte[]> { [EventPlan.Path] = table }).WithFallback(Resources.Current);
    }

    /// <summary>Moves the clock to 23:59 on the next day with this weekday, which may be today.</summary>
    public static void GoTo(DayOfWeek day)
    {
        AdvanceUntil(() => DateTimeWrapper.Today.DayOfWeek == day);
        GameLoop.Current.GetSingleton<DeviceClock>().TimeDiff += (long)TimeHelper.GetSpanUntilTomorrow().TotalSeconds - 60;
    }

    /// <summary>Moves the clock to an evening with this weekday, between 6 p.m. and 10 p.m.</summary>
    public static void GoToEvening(DayOfWeek day) => AdvanceUntil(() => DateTimeWrapper.Now is { Hour: >= 18 and < 22 } now && now.DayOfWeek == day);

    /// <summary>Moves the clock forward hour by hour until the condition is met, for a week at most.</summary>
    public static void AdvanceUntil(Func<bool> condition)
    {
        var clock = GameLoop.Current.GetSingleton<DeviceClock>();
        for (var hour = 0; hour < 7 * 24 && !condition(); hour++) clock.TimeDiff += 60 * 60;
    }

    /// <summary>Moves the clock two minutes forward. Call <see cref="GoTo"/> first.</summary>
    public static void PassMidnight() => GameLoop.Current.GetSingleton<DeviceClock>().TimeDiff += 2 * 60;
}
