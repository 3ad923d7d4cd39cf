namespace Coppermere.Stage;

/// <summary>
/// Motions one after another, side by side, or at times of their own. It repeats from the start, never backwards.
/// </summary>
public sealed class Sequence : Motion
{
    private readonly List<Entry> _steps = [];
    private float _length;
    private float _lastStart;
    private float _shown;

    internal override float Length => _length;

    /// <summary>After all that is there.</summary>
    public Sequence Add(Motion motion) => At(_length, motion);

    /// <summary>Together with what was added last.</summary>
    public Sequence Beside(Motion motion) => At(_lastStart, motion);

    /// <param name="time">Seconds from the start.</param>
    /// <param name="motion">It must end by itself.</param>
    public Sequence At(float time, Motion motion)
    {
        motion.IsLed = true;
        _steps.Add(new(time, motion, null));
        _lastStart = time;
        _length = Math.Max(_length, time + motion.FullLength);
        return this;
    }

    public Sequence Pause(float seconds)
    {
        _lastStart = _length;
        _length += seconds;
        return this;
    }

    /// <summary>Calls when all that is there is over.</summary>
    public Sequence Call(Action action) => CallAt(_length, action);

    public Sequence CallAt(float time, Action action)
    {
        _steps.Add(new(time, null, action));
        _length = Math.Max(_length, time);
        return this;
    }

    internal override bool Moves(Thing thing) => _steps.Exists(step => step.Motion is { IsRunning: true } motion && motion.Moves(thing));

    internal override void StopFor(Thing thing)
    {
        foreach (var step in _steps) step.Motion?.StopFor(thing);
    }

    protected override void Seek(float time)
    {
        var before = _shown;
        _shown = time;
        for (var i = 0; i < _steps.Count && IsRunning; i++)
        {
            var step = _steps[i];
            if (step.Motion is { } motion)
            {
                if (time >= step.Time) motion.Advance(time - Math.Max(before, step.Time));
            }
            else if (time >= step.Time && !step.IsDone)
            {
                step.IsDone = true;
                step.Action!();
            }
        }
    }

    protected override void BeginPass()
    {
        _shown = 0;
        foreach (var step in _steps)
        {
            step.Motion?.Rewind();
            step.IsDone = false;
        }
    }

    private sealed class Entry(float time, Motion? motion, Action? action)
    {
        public float Time => time;
        public Motion? Motion => motion;
        public Action? Action => action;
        public bool IsDone { get; set; }
    }
}
