using System.Globalization;
using Coppermere.Content;

namespace Coppermere.Player;

/// <summary>A row of the table of events: when one takes place, and for whom.</summary>
/// <param name="UnlockLevel">The level that has to be won first.</param>
public sealed record EventPlan(int UnlockLevel)
{
    /// <summary>The table, among what ships with the game.</summary>
    public const string Path = "events";

    private static readonly EventPlan Rest = new(int.MaxValue) { IsOn = false };
    private static readonly Shipped<Dictionary<string, EventPlan>> All = new(Path, ReadAll, () => []);

    /// <summary>Switched off, it rests whatever the day.</summary>
    public bool IsOn { get; init; } = true;

    /// <summary>Its first day.</summary>
    public DateTime From { get; init; } = DateTime.MinValue;

    /// <summary>The day on which it is over.</summary>
    public DateTime To { get; init; } = DateTime.MaxValue;

    public bool IsAvailableLevel => PlayerInfo.HasCleared(UnlockLevel);

    /// <summary>It takes place, if not for all.</summary>
    public bool IsAvailableDay => IsOn && DateTimeWrapper.Today >= From && DateTimeWrapper.Today < To;

    public bool IsOpen => IsAvailableLevel && IsAvailableDay;

    /// <summary>Of an event that has no row, or a damaged one: it never opens.</summary>
    /// <param name="name">The name of the class that knows the event.</param>
    public static EventPlan Of(string name) => All.Value.GetValueOrDefault(name, Rest);

    private static Dictionary<string, EventPlan> ReadAll(string text)
    {
        var plans = new Dictionary<string, EventPlan>();
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.StartsWith('#')) continue;
            var row = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (Read(row) is { } plan) plans[row[0]] = plan;
            else Debugger.Error($"This event rests, as its row can't be read: {line}");
        }
        return plans;
    }

    private static EventPlan? Read(string[] row)
    {
        if (row is not [_, var level, "on" or "off", ..] || !int.TryParse(level, CultureInfo.InvariantCulture, out var unlockLevel)) return null;
        var plan = new EventPlan(unlockLevel) { IsOn = row[2] == "on" };
        return row.Length == 3 ? plan
            : row.Length == 5 && ReadDay(row[3]) is { } from && ReadDay(row[4]) is { } to ? plan with { From = from, To = to }
            : null;
    }

    private static DateTime? ReadDay(string text) =>
        DateTime.TryParseExact(text, "yyyy-MM-dd", CultureInfo.InvariantCulture, default, out var day) ? day : null;
}
