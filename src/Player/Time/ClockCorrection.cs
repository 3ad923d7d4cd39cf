namespace Coppermere.Player;

/// <summary>A period that the game has lived through because a clock was ahead. After the correction it lies in the future again.</summary>
/// <param name="From">The real time, in UTC.</param>
/// <param name="To">The time that the wrong clock has shown, in UTC.</param>
public sealed record ClockCorrection(DateTime From, DateTime To)
{
    /// <summary>Corrects a point in time. One within the period becomes the real time; a later one stays as far away as it was.</summary>
    /// <param name="moment">In UTC.</param>
    public DateTime Move(DateTime moment) => moment <= From ? moment : moment <= To ? From : moment - (To - From);

    /// <summary>Corrects a day. If it lies within the period, it becomes today. Later days don't change.</summary>
    /// <param name="day">In local time.</param>
    public DateTime MoveDay(DateTime day) => day > From.ToLocalTime() && day <= To.ToLocalTime() ? From.ToLocalTime() : day;
}
