namespace Coppermere.Stage;

/// <summary>All that moves by itself at the moment.</summary>
public sealed class Motions
{
    private readonly List<Motion> _running = [];

    /// <summary>Stops everything with this tag, without its callbacks. Safe from within one of them.</summary>
    public void Stop(object tag) => StopWhere(static (motion, tag) => Equals(motion.Tag, tag), tag);

    /// <summary>Stops whatever moves this thing.</summary>
    public void Stop(Thing thing) => StopWhere(static (motion, thing) => motion.Moved == thing, thing);

    /// <summary>Has everything with this tag jump to its end, or simply everything.</summary>
    public void Complete(object? tag = null)
    {
        var count = _running.Count;
        for (var i = 0; i < count; i++)
            if (!_running[i].IsLed && (tag is null || Equals(_running[i].Tag, tag))) _running[i].Complete();
    }

    internal void Add(Motion motion) => _running.Add(motion);

    // Callbacks start and stop motions meanwhile: new ones have their first step in the next frame.
    internal void Step()
    {
        var count = _running.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var motion = _running[i];
            if (motion.IsLed) continue;
            Guarded.Call(motion, static motion => motion.Step());
            if (motion.IsRunning && !motion.IsLed) _running[kept++] = motion;
        }
        _running.RemoveRange(kept, count - kept);
    }

    // Whoever waited for a stopped motion goes on at once, and may start another that isn't meant any more.
    private void StopWhere(Func<Motion, object?, bool> isMeant, object by)
    {
        var count = _running.Count;
        for (var i = 0; i < count; i++) _running[i].StopWhere(isMeant, by);
    }
}
