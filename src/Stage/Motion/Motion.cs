using System.Runtime.CompilerServices;

namespace Coppermere.Stage;

/// <summary>
/// Something that changes over time. It starts by itself and can be awaited; the wait also ends when it is stopped.
/// <code>
/// await piece.SlideTo(home, 0.3f).With(Ease.OutBack);
/// _ = badge.ScaleTo(1.2f, 0.4f).Repeat(-1, back: true).Tagged(this);
/// new Sequence().Add(chest.JumpTo(place, 1.5f, 0.5f)).Pause(0.2f).Add(chest.FadeTo(0, 0.2f)).Then(chest.Destroy);
/// </code>
/// </summary>
public abstract class Motion
{
    /// <summary>Seconds. Nothing happens in no time at all, so that everything has a start and an end.</summary>
    protected const float Instant = 1e-5f;

    private const double Rounding = 1e-6; // seconds: sixty steps of a sixtieth are a whole second

    private TaskCompletionSource? _ended;
    private Action? _then;
    private double _time; // since it was made
    private float _delay;
    private int _pass;
    private int _passes = 1;
    private bool _goesBack;
    private State _state;

    protected Motion() => World.Current.Motions.Add(this);

    private enum State { Running, Ended, Stopped }

    public bool IsRunning => _state == State.Running;

    /// <summary>It has come to its end by itself.</summary>
    public bool IsComplete => _state == State.Ended;

    /// <summary>Ends with the motion, whatever ends it.</summary>
    public Task Ended => IsRunning ? (_ended ??= new()).Task : Task.CompletedTask;

    internal object? Tag { get; private set; }

    /// <summary>Part of a sequence, which moves it.</summary>
    internal bool IsLed { get; set; }

    internal virtual Thing? Moved => null;

    /// <summary>How long one pass takes, in seconds.</summary>
    internal abstract float Length { get; }

    internal float FullLength => _passes < 0 ? float.PositiveInfinity : _delay + Length * _passes;

    private bool IsBackwards => _goesBack && _pass % 2 == 1;

    public TaskAwaiter GetAwaiter() => Ended.GetAwaiter();

    /// <summary>Waits before it begins.</summary>
    public Motion After(float seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <param name="times">Below 0: for ever.</param>
    /// <param name="back">Every second pass runs backwards.</param>
    public Motion Repeat(int times, bool back = false)
    {
        (_passes, _goesBack) = (times, back);
        return this;
    }

    /// <summary>So that it can be stopped together with others.</summary>
    public Motion Tagged(object tag)
    {
        Tag = tag;
        return this;
    }

    /// <summary>Called at the end, but not when the motion is stopped.</summary>
    public Motion Then(Action action)
    {
        _then += action;
        return this;
    }

    /// <summary>Leaves everything where it is.</summary>
    public void Stop() => End(State.Stopped);

    /// <summary>Jumps to the end. An endless motion just stops.</summary>
    public void Complete()
    {
        if (_passes < 0) Stop();
        else if (IsRunning) GoTo(FullLength);
    }

    public override string ToString() => $"Motion of {Moved?.ToString() ?? "several things"}";

    /// <summary>Stops this, or what it consists of, where the condition holds.</summary>
    internal virtual void StopWhere(Func<Motion, object?, bool> isMeant, object? by)
    {
        if (isMeant(this, by)) Stop();
    }

    internal void Step()
    {
        StopWhere(static (motion, _) => motion.Moved is { IsGone: true }, null);
        try
        {
            GoTo(_time + World.Current.Clock.Delta);
        }
        catch
        {
            Stop(); // who waits for it must not wait for ever
            throw;
        }
    }

    /// <param name="time">Since it was made. Earlier than before when a sequence runs backwards.</param>
    internal void GoTo(double time)
    {
        var (before, pass) = (_time, (int)((time - _delay + Rounding) / Length));
        if (_state == State.Stopped) return;
        _time = time;
        if (time < before)
        {
            if (before < _delay) return;
            _state = State.Running;
            _pass = Math.Clamp(pass, 0, _passes - 1);
        }
        else
        {
            if (time < _delay) return;
            while (IsRunning && _pass < pass) EndPass(); // each is shown to its very end, however long a frame takes
        }
        if (!IsRunning) return;
        var shown = Math.Clamp((float)(time - _delay - _pass * (double)Length), 0, Length);
        Seek(IsBackwards ? Length - shown : shown);
    }

    /// <summary>Shows how things stand at a time between 0 and <see cref="Length"/>, later or earlier than before.</summary>
    protected abstract void Seek(float time);

    protected virtual void OnStopped() { }

    private void EndPass()
    {
        Seek(IsBackwards ? 0 : Length);
        if (!IsRunning) return;
        _pass++;
        if (_pass == _passes) End(State.Ended);
        else if (!_goesBack) Seek(0);
    }

    private void End(State state)
    {
        if (!IsRunning) return;
        _state = state;
        try
        {
            if (state == State.Ended) _then?.Invoke();
            else OnStopped();
        }
        finally
        {
            var ended = _ended;
            _ended = null;
            ended?.SetResult();
        }
    }
}
