using Utility;

namespace Custom;

/// <summary>Tells for how long an offer still stands.</summary>
public sealed class TimeTag : Part
{
    /// <param name="timer">Its name.</param>
    /// <param name="place">150 × 50.</param>
    /// <param name="ended">Called once at the end.</param>
    public TimeTag(string timer, Box place, Action? ended = null) : base("Time", place)
    {
        var time = new TimerHolder(Box.Fill(48, 0, 10, 2), 24, GameText.OnBoard, TimerDisplayFormat.Bundle);
        time.SetTimer(timer, ended);
        Add(new Image("tag_time") { TakesTouches = false });
        Add(time.Thing);
    }
}
