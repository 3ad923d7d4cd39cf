using System.Runtime.CompilerServices;

namespace Coppermere.Stage;

/// <summary>
/// A change over time. It starts by itself and can be awaited; awaiting also ends when the motion is stopped.
/// <code>
/// await piece.SlideTo(home, 0.3f).With(Ease.OutBack);
/// _ = badge.ScaleTo(1.2f, 0.4f).Repeat(-1, back: true).Tagged(this);
/// new Sequence().Add(chest.JumpTo(place, 1.5f, 0.5f)).Pause(0.2f).Add(chest.FadeTo(0, 0.2f)).Then(chest.Destroy);
/// </code>
/// </summary>
public abstract class Motion
{
    /// <summary>Shortest length in seconds, so that every motion has a start and an end.</summary>
    protected const float MinLength = 1e-5f;

    private const double Rounding = 1e-6; // seconds; makes up for rounding errors in the sum of many steps

    private TaskCompletionSource? _ended;
    private Action? _then;
    private double _time; // seconds since the motion was created
    private float _delay;
    private int _pass;
    private int _passes = 1;
    private bool _goesBack;
    private State _state;

    protected Motion() => World.Current.Motions.Add(this);

    private enum State { Running, Ended, Stopped }

    public bool IsRunning => _state == State.Running;

    /// <summary>The motion has reached its end and wasn't stopped.</summary>
    public bool IsComplete => _state == State.Ended;

    /// <summary>Completes when the motion ends or is stopped.</summary>
    public Task Ended => IsRunning ? (_ended ??= new()).Task : Task.CompletedTask;

    internal object? Tag { get; private set; }

    internal bool IsInSequence { get; set; }

    internal virtual Thing? MovedThing => null;

    /// <summary>Length of one pass in seconds.</summary>
    internal abstract float Length { get; }

    internal float FullLength => _passes < 0 ? float.PositiveInfinity : _delay + Length * _passes;

    private bool IsBackwards => _goesBack && _pass % 2 == 1;

    public TaskAwaiter GetAwaiter() => Ended.GetAwaiter();

    /// <summary>Delays the start.</summary>
    public Motion After(float seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <param name="times">Number of passes; negative for endless repetition.</param>
    /// <param name="back">Whether every second pass runs backwards.</param>
    public Motion Repeat(int times, bool back = false)
    {
        (_passes, _goesBack) = (times, back);
        return this;
    }

    /// <summary>Sets a tag, with which several motions can be stopped together.</summary>
    public Motion Tagged(object tag)
    {
        Tag = tag;
        return this;
    }

    /// <summary>Adds a callback for the end. It isn't called when the motion is stopped.</summary>
    public Motion Then(Action action)
    {
        _then += action;
        return this;
    }

    /// <summary>Stops the motion and leaves the value as it is.</summary>
    public void Stop() => End(State.Stopped);

    /// <summary>Jumps to the end. An endless motion is only stopped.</summary>
    public void Complete()
    {
        if (_passes < 0) Stop();
        else if (IsRunning) GoTo(FullLength);
    }

    public override string ToString() => $"Motion of {MovedThing?.ToString() ?? "several things"}";

    /// <summary>Stops this motion, or parts of it, if the condition is true for them.</summary>
    internal virtual void StopWhere(Func<Motion, object?, bool> matches, object? argument)
    {
        if (matches(this, argument)) Stop();
    }

    internal void Step()
    {
        StopWhere(static (motion, _) => motion.MovedThing is { IsDestroyed: true }, null);
        try
        {
            GoTo(_time + World.Current.Clock.Delta);
        }
        catch
        {
            Stop(); // so that code that awaits this motion continues
            throw;
        }
    }

    /// <param name="time">Seconds since the motion was created. Less than before when a sequence runs backwards.</param>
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
            while (IsRunning && _pass < pass) EndPass(); // shows the end of each pass, even if a long frame skips it
        }
        if (!IsRunning) return;
        var timeInPass = Math.Clamp((float)(time - _delay - _pass * (double)Length), 0, Length);
        Seek(IsBackwards ? Length - timeInPass : timeInPass);
    }

    /// <summary>Shows the state at a time between 0 and <see cref="Length"/>, which may be earlier than the last one.</summary>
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
