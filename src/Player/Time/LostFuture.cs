namespace Coppermere.Player;

/// <summary>Time in which a game lived because a clock was ahead. Now that the clock is right, it is still to come.</summary>
/// <param name="From">The real moment, in universal time.</param>
/// <param name="To">What the clock had said.</param>
public sealed record LostFuture(DateTime From, DateTime To)
{
    /// <summary>What was over by then is over now. What was to come is as far away as it was.</summary>
    /// <param name="moment">In universal time.</param>
    public DateTime Move(DateTime moment) => moment <= From ? moment : moment <= To ? From : moment - (To - From);

    /// <summary>What was done by then counts as done today. Days that were to come stay where they are.</summary>
    /// <param name="day">In local time.</param>
    public DateTime MoveDay(DateTime day) => day > From.ToLocalTime() && day <= To.ToLocalTime() ? From.ToLocalTime() : day;
}
