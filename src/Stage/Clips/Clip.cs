namespace Coppermere.Stage;

/// <summary>
/// A named animation of a thing and its children. Several things can share a clip, unless its callbacks belong to one of them.
/// <code>
/// new Clip("appear", 0.4f)
///     .Move("Body", Moved.Scale, (0, 0), (0.25f, 1.15f), (0.4f, 1))
///     .Move("Body", Moved.Picture, (0, "egg_closed"), (0.25f, "egg_open"))
///     .Call(0.25f, PlayPop)
///     .Next("idle")
/// </code>
/// </summary>
public sealed class Clip(string name, float seconds)
{
    private readonly List<ClipTrack> _tracks = [];
    private readonly List<(float Time, Action<Thing> Action)> _calls = [];

    public string Name => name;

    public float Seconds => seconds;

    public bool Loops { get; init; }

    internal string? NextClip { get; private set; }

    internal IReadOnlyList<ClipTrack> Tracks => _tracks;

    /// <param name="path">Path to the child to animate, from the thing with the clip player; empty for that thing itself.</param>
    /// <param name="keys">Times in seconds. The value is eased between keys, and constant before the first and after the last one.</param>
    public Clip Move<T>(string path, Moved<T> moved, params (float Time, T Value)[] keys) => Move(path, moved, Ease.InOutSine, keys);

    /// <param name="ease">Easing between two neighboring keys.</param>
    public Clip Move<T>(string path, Moved<T> moved, Ease ease, params (float Time, T Value)[] keys)
    {
        _tracks.Add(new ClipTrack<T>(path, moved, ease, keys));
        return this;
    }

    /// <summary>Calls the action once per loop when the clip reaches this time, even if a long frame skips past it.</summary>
    public Clip Call(float time, Action action) => Call(time, _ => action());

    public Clip Call(float time, Action<Thing> action)
    {
        _calls.Add((time, action));
        return this;
    }

    /// <summary>Sets the name of the clip that starts when this one has ended.</summary>
    public Clip Next(string clip)
    {
        NextClip = clip;
        return this;
    }

    // Calls the actions due between two clip times in seconds, without those due exactly at "from".
    internal void CallBetween(float from, float to, Thing thing)
    {
        foreach (var (time, action) in _calls)
            if (time > from && time <= to) action(thing);
    }
}
