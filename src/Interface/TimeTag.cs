using Utility;

namespace Custom;

/// <summary>Tag with the time left for an offer or event.</summary>
public sealed class TimeTag : Part
{
    /// <param name="timer">Name of the timer.</param>
    /// <param name="place">The size must be 150 × 50 canvas units.</param>
    public TimeTag(string timer, Box place, Action? ended = null) : base("Time", place)
    {
        var time = new TimerHolder(Box.Fill(48, 0, 10, 2), 24, GameText.OnBoard, TimerDisplayFormat.Bundle);
        time.SetTimer(timer, ended);
        Add(new Image("tag_time") { TakesTouches = false });
        Add(time.Thing);
    }
}
