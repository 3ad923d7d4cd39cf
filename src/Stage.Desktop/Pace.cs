namespace Coppermere.Stage.Desktop;

/// <summary>Turns the time between two pictures of the display into whole steps of the stage.</summary>
internal sealed class Pace
{
    private const int MostAtOnce = 5; // after a pause the game goes on, it doesn't catch up

    private double _owed = Clock.Step; // the first picture comes at once

    /// <summary>The time until the next step is due.</summary>
    public int MillisecondsToNext => Math.Max(0, (int)((Clock.Step - _owed) * 1000));

    /// <param name="seconds">Since the last picture.</param>
    /// <param name="speed">Of the stage: 1 as players see it.</param>
    public int StepsFor(double seconds, double speed = 1)
    {
        // A display of 60 pictures a second is never quite exact. Without this, now and then a step would come twice or not at all.
        if (Math.Abs(seconds - Clock.Step) < Clock.Step * 0.1) seconds = Clock.Step;
        _owed += seconds * speed;
        var steps = (int)Math.Round(_owed / Clock.Step, 3);
        _owed -= steps * (double)Clock.Step;
        var most = (int)(MostAtOnce * Math.Max(1, speed));
        if (steps <= most) return steps;
        _owed = 0;
        return most;
    }
}
