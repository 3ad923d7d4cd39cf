using System.Globalization;
using Coppermere.Content;

namespace Coppermere.Player;

/// <summary>A row in the table of events: when an event takes place, and which level unlocks it.</summary>
public sealed record EventPlan(int UnlockLevel)
{
    public const string Path = "events";

    private static readonly EventPlan NeverOpen = new(int.MaxValue) { IsOn = false };
    private static readonly Shipped<Dictionary<string, EventPlan>> All = new(Path, ReadAll, () => []);

    public bool IsOn { get; init; } = true;

    /// <summary>First day of the event.</summary>
    public DateTime From { get; init; } = DateTime.MinValue;

    /// <summary>First day after the event.</summary>
    public DateTime To { get; init; } = DateTime.MaxValue;

    public bool IsAvailableLevel => PlayerInfo.HasCleared(UnlockLevel);

    /// <summary>The event takes place today, even if this player hasn't unlocked it yet.</summary>
    public bool IsAvailableDay => IsOn && DateTimeWrapper.Today >= From && DateTimeWrapper.Today < To;

    public bool IsOpen => IsAvailableLevel && IsAvailableDay;

    /// <summary>Returns the plan for an event. If its row in the table of events is missing or invalid, the event never opens.</summary>
    /// <param name="name"><see cref="EventController.Name"/> of the event.</param>
    public static EventPlan Of(string name) => All.Value.GetValueOrDefault(name, NeverOpen);

    private static Dictionary<string, EventPlan> ReadAll(string text)
    {
        var plans = new Dictionary<string, EventPlan>();
        foreach (var line in text.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.StartsWith('#')) continue;
            var row = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (Read(row) is { } plan) plans[row[0]] = plan;
            else Debugger.Error($"Cannot read this row of the event table, so the event stays closed: {line}");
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
