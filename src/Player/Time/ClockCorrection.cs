namespace Coppermere.Player;

/// <summary>The correction of a clock that was ahead. Moves stored dates, so that the player neither waits longer nor gains anything.</summary>
/// <param name="RealTime">Correct time at the moment of the correction, in UTC.</param>
/// <param name="WrongTime">Time that the wrong clock showed at that moment, in UTC.</param>
public sealed record ClockCorrection(DateTime RealTime, DateTime WrongTime)
{
    /// <summary>Corrects a point in time. Times between the real and the wrong time become the real time. Later times stay as far away as they were.</summary>
    /// <param name="moment">In UTC.</param>
    public DateTime Move(DateTime moment) => moment <= RealTime ? moment : moment <= WrongTime ? RealTime : moment - (WrongTime - RealTime);

    /// <summary>Corrects a day. Days that had already begun, but are in the future again, become today. Later days don't change.</summary>
    /// <param name="day">In local time.</param>
    public DateTime MoveDay(DateTime day) => day > RealTime.ToLocalTime() && day <= WrongTime.ToLocalTime() ? RealTime.ToLocalTime() : day;
}
