namespace Coppermere.Stage;

/// <summary>Runs motions one after another, side by side or at given times, with callbacks. Running backwards skips the callbacks.</summary>
public sealed class Sequence : Motion
{
    private readonly List<Part> _parts = []; // sorted by start time
    private float _length;
    private float _lastStart;
    private float _lastTime;

    internal override float Length => Math.Max(MinLength, _length);

    /// <summary>Adds a motion after everything added so far.</summary>
    public Sequence Add(Motion motion) => At(_length, motion);

    /// <summary>Adds a motion that starts together with the last one.</summary>
    public Sequence Join(Motion motion) => At(_lastStart, motion);

    /// <param name="time">Seconds from the start.</param>
    /// <param name="motion">May have a delay and several passes, but not endless ones.</param>
    public Sequence At(float time, Motion motion)
    {
        if (float.IsInfinity(motion.FullLength)) throw new ArgumentException($"{motion} never ends and can't be in a sequence.", nameof(motion));
        motion.IsInSequence = true;
        _lastStart = time;
        return Put(new(time, motion, null), time + motion.FullLength);
    }

    public Sequence Pause(float seconds)
    {
        _lastStart = _length;
        _length += seconds;
        return this;
    }

    /// <summary>Adds a callback after everything added so far.</summary>
    public Sequence Call(Action action) => CallAt(_length, action);

    public Sequence CallAt(float time, Action action) => Put(new(time, null, action), time);

    // If no motion of the sequence is left running, the whole sequence stops, and its remaining callbacks aren't called.
    internal override void StopWhere(Func<Motion, object?, bool> matches, object? argument)
    {
        base.StopWhere(matches, argument);
        var (stopped, running) = (0, 0);
        for (var i = 0; i < _parts.Count && IsRunning; i++)
        {
            if (_parts[i].Motion is not { IsRunning: true } motion) continue;
            motion.StopWhere(matches, argument);
            if (motion.IsRunning) running++;
            else stopped++;
        }
        if (stopped > 0 && running == 0) Stop();
    }

    protected override void Seek(float time)
    {
        var before = _lastTime;
        _lastTime = time;
        if (time < before)
        {
            for (var i = _parts.Count - 1; i >= 0; i--) _parts[i].Rewind(before, time);
        }
        else
        {
            for (var i = 0; i < _parts.Count && IsRunning && _parts[i].Time <= time; i++) _parts[i].Advance(time);
        }
    }

    protected override void OnStopped()
    {
        for (var i = 0; i < _parts.Count; i++) _parts[i].Motion?.Stop();
    }

    private Sequence Put(Part part, float end)
    {
        _parts.Insert(_parts.FindLastIndex(other => other.Time <= part.Time) + 1, part);
        _length = Math.Max(_length, end);
        return this;
    }

    private sealed class Part(float time, Motion? motion, Action? action)
    {
        private bool _isCalled;

        public float Time => time;

        public Motion? Motion => motion;

        public void Advance(float to)
        {
            if (motion is { IsRunning: true }) motion.GoTo(to - time);
            if (_isCalled) return;
            _isCalled = true;
            action?.Invoke();
        }

        public void Rewind(float from, float to)
        {
            if (to <= time) _isCalled = false;
            if (from > time) motion?.GoTo(Math.Max(0, to - time));
        }
    }
}
