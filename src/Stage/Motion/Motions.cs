namespace Coppermere.Stage;

/// <summary>All that moves by itself at the moment.</summary>
public sealed class Motions
{
    private readonly List<Motion> _running = [];

    /// <summary>Stops everything with this tag, without its callbacks. Safe from within one of them.</summary>
    public void Stop(object tag)
    {
        for (var i = 0; i < _running.Count; i++)
            if (Equals(_running[i].Tag, tag)) _running[i].Stop();
    }

    /// <summary>Stops whatever moves this thing.</summary>
    public void Stop(Thing thing)
    {
        for (var i = 0; i < _running.Count; i++) _running[i].StopFor(thing);
    }

    internal void Add(Motion motion) => _running.Add(motion);

    // Callbacks start and stop motions meanwhile: new ones have their first step in the next frame.
    internal void Step()
    {
        var count = _running.Count;
        if (count == 0) return;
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
}
