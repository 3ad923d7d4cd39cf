namespace Coppermere.Stage;

public sealed class Motions
{
    private readonly List<Motion> _running = [];

    /// <summary>Stops all motions with this tag, without calling their callbacks. Callbacks may call this.</summary>
    public void Stop(object tag) => StopWhere(static (motion, tag) => Equals(motion.Tag, tag), tag);

    public void Stop(Thing thing) => StopWhere(static (motion, thing) => motion.MovedThing == thing, thing);

    /// <summary>Jumps to the end of all motions with this tag, or of all motions if the tag is null.</summary>
    public void Complete(object? tag = null)
    {
        var count = _running.Count;
        for (var i = 0; i < count; i++)
            if (!_running[i].IsInSequence && (tag is null || Equals(_running[i].Tag, tag))) _running[i].Complete();
    }

    internal void Add(Motion motion) => _running.Add(motion);

    // Callbacks may start and stop motions during the loop. New ones take their first step in the next frame.
    internal void Step()
    {
        var count = _running.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var motion = _running[i];
            if (motion.IsInSequence) continue;
            Guarded.Call(motion, static motion => motion.Step());
            if (motion.IsRunning && !motion.IsInSequence) _running[kept++] = motion;
        }
        _running.RemoveRange(kept, count - kept);
    }

    // Code that awaits a stopped motion continues at once and may start new motions. Those must not be stopped.
    private void StopWhere(Func<Motion, object?, bool> matches, object argument)
    {
        var count = _running.Count;
        for (var i = 0; i < count; i++) _running[i].StopWhere(matches, argument);
    }
}
