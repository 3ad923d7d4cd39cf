namespace Coppermere.Stage;

/// <summary>
/// A little animation by name, told as values at times. One clip can serve many players, unless it calls code of one thing.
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

    /// <summary>Begins again when it has ended.</summary>
    public bool Loops { get; init; }

    internal string? Follower { get; private set; }

    internal IReadOnlyList<ClipTrack> Tracks => _tracks;

    /// <param name="path">Leads from the player's thing to the child that changes; empty for the thing itself.</param>
    /// <param name="moved">What changes.</param>
    /// <param name="keys">Between them it goes softly, before the first and after the last it stays.</param>
    public Clip Move<T>(string path, Moved<T> moved, params (float Time, T Value)[] keys) => Move(path, moved, Ease.InOutSine, keys);

    /// <param name="path">Leads to the child.</param>
    /// <param name="moved">What changes.</param>
    /// <param name="ease">How it goes from each key to the next.</param>
    /// <param name="keys">Before the first and after the last it stays.</param>
    public Clip Move<T>(string path, Moved<T> moved, Ease ease, params (float Time, T Value)[] keys)
    {
        _tracks.Add(new ClipTrack<T>(path, moved, ease, keys));
        return this;
    }

    /// <summary>Calls at this time, once in each pass, however long a frame takes.</summary>
    public Clip Call(float time, Action action) => Call(time, _ => action());

    /// <summary>The same, for what has to know which thing plays the clip.</summary>
    public Clip Call(float time, Action<Thing> action)
    {
        _calls.Add((time, action));
        return this;
    }

    /// <summary>The clip that plays when this one has ended.</summary>
    public Clip Next(string follower)
    {
        Follower = follower;
        return this;
    }

    // After the first time, up to the second.
    internal void CallBetween(float from, float to, Thing thing)
    {
        foreach (var (time, action) in _calls)
            if (time > from && time <= to) action(thing);
    }
}
