namespace Coppermere.Player;

/// <summary>The correction of a clock that was ahead. Moves stored dates, so that the player neither waits longer nor gains anything.</summary>
/// <param name="From">The real time, in UTC. The clock was ahead by the time from here to <paramref name="To"/>.</param>
/// <param name="To">The time that the wrong clock has shown, in UTC.</param>
public sealed record ClockCorrection(DateTime From, DateTime To)
{
    /// <summary>Corrects a point in time. Times between the real and the wrong time become the real time. Later times stay as far away as they were.</summary>
    /// <param name="moment">In UTC.</param>
    public DateTime Move(DateTime moment) => moment <= From ? moment : moment <= To ? From : moment - (To - From);

    /// <summary>Corrects a day. Days that had already begun, but are in the future again, become today. Later days don't change.</summary>
    /// <param name="day">In local time.</param>
    public DateTime MoveDay(DateTime day) => day > From.ToLocalTime() && day <= To.ToLocalTime() ? From.ToLocalTime() : day;
}
