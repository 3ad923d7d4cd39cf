namespace Coppermere.Stage;

/// <summary>
/// Motions one after another, side by side, or at times of their own, and calls between them. On the way back nothing is
/// called.
/// </summary>
public sealed class Sequence : Motion
{
    private readonly List<Part> _parts = []; // by their times
    private float _length;
    private float _lastStart;
    private float _shown;

    internal override float Length => Math.Max(Instant, _length);

    /// <summary>Comes after all that is there.</summary>
    public Sequence Add(Motion motion) => At(_length, motion);

    /// <summary>Together with what was added last.</summary>
    public Sequence Beside(Motion motion) => At(_lastStart, motion);

    /// <param name="time">Seconds from the start.</param>
    /// <param name="motion">Complete with its delay and its passes.</param>
    public Sequence At(float time, Motion motion)
    {
        if (float.IsInfinity(motion.FullLength)) throw new ArgumentException($"{motion} never ends, and nor would the sequence.", nameof(motion));
        motion.IsLed = true;
        _lastStart = time;
        return Put(new(time, motion, null), time + motion.FullLength);
    }

    public Sequence Pause(float seconds)
    {
        _lastStart = _length;
        _length += seconds;
        return this;
    }

    /// <summary>Calls when all that is there is over.</summary>
    public Sequence Call(Action action) => CallAt(_length, action);

    public Sequence CallAt(float time, Action action) => Put(new(time, null, action), time);

    // With the last motion the calls lose their sense too.
    internal override void StopWhere(Func<Motion, object?, bool> isMeant, object? by)
    {
        base.StopWhere(isMeant, by);
        var (stopped, left) = (0, 0);
        for (var i = 0; i < _parts.Count && IsRunning; i++)
        {
            if (_parts[i].Motion is not { IsRunning: true } motion) continue;
            motion.StopWhere(isMeant, by);
            if (motion.IsRunning) left++;
            else stopped++;
        }
        if (stopped > 0 && left == 0) Stop();
    }

    protected override void Seek(float time)
    {
        var before = _shown;
        _shown = time;
        if (time < before)
        {
            for (var i = _parts.Count - 1; i >= 0; i--) _parts[i].GoBack(before, time);
        }
        else
        {
            for (var i = 0; i < _parts.Count && IsRunning && _parts[i].Time <= time; i++) _parts[i].GoOn(time);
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

        public void GoOn(float to)
        {
            if (motion is { IsRunning: true }) motion.GoTo(to - time);
            if (_isCalled) return;
            _isCalled = true;
            action?.Invoke();
        }

        public void GoBack(float from, float to)
        {
            if (to <= time) _isCalled = false;
            if (from > time) motion?.GoTo(Math.Max(0, to - time));
        }
    }
}
