namespace Coppermere.Stage.Desktop;

/// <summary>Converts the time between two frames of the display into whole steps of the game.</summary>
internal sealed class FixedTimestep
{
    private const int MaxStepsAtOnce = 5; // after a long pause, the game continues without catching up

    private double _remaining = Clock.Step; // seconds not yet converted to steps; starts with a whole step, so that the first frame has one

    /// <summary>Time until the next step.</summary>
    public int MillisecondsToNext => Math.Max(0, (int)((Clock.Step - _remaining) * 1000));

    /// <param name="seconds">Time since the last frame.</param>
    /// <param name="speed">Game speed; 1 is normal.</param>
    public int StepsFor(double seconds, double speed = 1)
    {
        // Corrects the time of a 60 Hz display, which is never quite exact. Otherwise some frames would get two steps, and others none.
        if (Math.Abs(seconds - Clock.Step) < Clock.Step * 0.1) seconds = Clock.Step;
        _remaining += seconds * speed;
        var steps = (int)Math.Round(_remaining / Clock.Step, 3);
        _remaining -= steps * (double)Clock.Step;
        var maxSteps = (int)(MaxStepsAtOnce * Math.Max(1, speed));
        if (steps <= maxSteps) return steps;
        _remaining = 0;
        return maxSteps;
    }
}
