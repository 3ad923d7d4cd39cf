namespace Coppermere.Stage;

/// <summary>What a track changes.</summary>
public enum Moved { X, Y, Scale, ScaleX, ScaleY, Angle, Alpha, Active }

/// <summary>
/// A little animation by name, told as values at times.
/// <code>
/// new Clip("appear", 0.4f)
///     .Move("Body", Moved.Scale, (0, 0), (0.25f, 1.15f), (0.4f, 1))
///     .Call(0.25f, PlayPop)
///     .Next("idle")
/// </code>
/// </summary>
public sealed class Clip(string name, float seconds)
{
    private readonly List<ClipTrack> _tracks = [];
    private readonly List<(float Time, Action Action)> _calls = [];

    public string Name => name;

    public float Seconds => seconds;

    /// <summary>Begins again when it has ended.</summary>
    public bool Loops { get; init; }

    internal string? Follower { get; private set; }

    internal IReadOnlyList<ClipTrack> Tracks => _tracks;

    /// <param name="path">Leads from the player's thing to the child that moves; empty for the thing itself.</param>
    /// <param name="moved">What changes.</param>
    /// <param name="keys">Between them it changes softly. <see cref="Moved.Active"/> is on from 0.5 and doesn't pass through the middle.</param>
    public Clip Move(string path, Moved moved, params (float Time, float Value)[] keys)
    {
        _tracks.Add(new(path, moved, keys));
        return this;
    }

    /// <summary>Calls at this time, once in each pass, however long a frame takes.</summary>
    public Clip Call(float time, Action action)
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
    internal void CallBetween(float from, float to)
    {
        foreach (var (time, action) in _calls)
            if (time > from && time <= to) action();
    }
}
