using System.Runtime.CompilerServices;

namespace Coppermere.Stage;

/// <summary>
/// Something that changes over time. It starts by itself and can be awaited; the wait also ends when it is stopped.
/// <code>
/// await piece.SlideTo(home, 0.3f).With(Ease.OutBack);
/// badge.ScaleTo(1.2f, 0.4f).Repeat(-1, back: true).Tagged(this);
/// new Sequence().Add(chest.JumpTo(place, 1.5f, 0.5f)).Pause(0.2f).Add(chest.FadeTo(0, 0.2f)).Then(chest.Destroy);
/// </code>
/// </summary>
public abstract class Motion
{
    private TaskCompletionSource? _ended;
    private Action? _then;
    private Action? _onStep;
    private float _delay;
    private float _time; // of the present pass
    private int _pass;
    private int _passes = 1;
    private bool _goesBack;
    private bool _isInRealTime;
    private State _state;

    protected Motion() => World.Current.Motions.Add(this);

    private enum State { Running, Ended, Stopped }

    public bool IsRunning => _state == State.Running;

    /// <summary>It has come to its end by itself.</summary>
    public bool IsComplete => _state == State.Ended;

    /// <summary>Ends with the motion, whatever ends it.</summary>
    public Task Ended
    {
        get
        {
            if (!IsRunning) return Task.CompletedTask;
            return (_ended ??= new()).Task;
        }
    }

    internal object? Tag { get; private set; }

    /// <summary>Part of a sequence, which moves it.</summary>
    internal bool IsLed { get; set; }

    /// <summary>Of one pass, in seconds.</summary>
    internal abstract float Length { get; }

    internal float FullLength => _passes < 0 ? float.PositiveInfinity : _delay + Length * _passes;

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

    /// <summary>Goes on when the game's time stands still.</summary>
    public Motion InRealTime()
    {
        _isInRealTime = true;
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

    /// <summary>Called after each step. There is one such call: a later one takes its place.</summary>
    public Motion OnStep(Action action)
    {
        _onStep = action;
        return this;
    }

    /// <summary>Leaves everything where it is.</summary>
    public void Stop() => End(State.Stopped);

    /// <summary>Jumps to the end. An endless motion just stops.</summary>
    public void Complete()
    {
        if (_passes < 0) Stop();
        if (!IsRunning) return;
        _pass = _passes - 1;
        EndPass();
    }

    /// <summary>Whether it moves this thing, alone or among others.</summary>
    internal abstract bool Moves(Thing thing);

    /// <summary>Stops what moves this thing.</summary>
    internal virtual void StopFor(Thing thing)
    {
        if (Moves(thing)) Stop();
    }

    internal void Step()
    {
        var clock = World.Current.Clock;
        Advance(_isInRealTime ? clock.RealDelta : clock.Delta);
    }

    internal void Advance(float seconds)
    {
        if (!IsRunning) return;
        if (_delay > seconds)
        {
            _delay -= seconds;
            return;
        }
        _time += seconds - _delay;
        _delay = 0;
        while (_time >= Length && IsRunning)
        {
            EndPass();
            if (Length <= 0) return;
        }
        if (!IsRunning) return;
        Seek(IsBackwards ? Length - _time : _time);
        if (IsRunning) _onStep?.Invoke();
    }

    /// <summary>Makes ready for being led through once more, unless somebody has stopped it.</summary>
    internal void Rewind()
    {
        if (_state == State.Stopped) return;
        (_state, _pass, _time) = (State.Running, 0, 0);
        BeginPass();
    }

    /// <summary>Shows how things stand at a time between 0 and <see cref="Length"/>.</summary>
    protected abstract void Seek(float time);

    protected virtual void BeginPass() { }

    private bool IsBackwards => _goesBack && _pass % 2 == 1;

    // Every pass is shown to its very end, however long a frame takes.
    private void EndPass()
    {
        Seek(IsBackwards ? 0 : Length);
        if (!IsRunning) return;
        _time -= Length;
        _pass++;
        if (_pass != _passes && Length > 0)
        {
            BeginPass();
            return;
        }
        _onStep?.Invoke();
        End(State.Ended);
    }

    private void End(State state)
    {
        if (!IsRunning) return;
        _state = state;
        if (state == State.Ended) _then?.Invoke();
        _ended?.TrySetResult();
    }
}
