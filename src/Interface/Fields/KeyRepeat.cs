namespace Custom;

/// <summary>Repeats keys while they are held.</summary>
public sealed class KeyRepeat
{
    private const float RepeatDelay = 0.4f; // seconds before the first repetition
    private const float RepeatInterval = 0.04f;

    private readonly Dictionary<Key, double> _next = []; // for each held key, the time of its next repetition

    /// <summary>Returns whether the key is pressed or repeated in this frame. Call it once a frame for each key.</summary>
    public bool IsPressedOrRepeated(World world, Key key)
    {
        var now = world.Clock.RealNow;
        if (world.Input.WasPressed(key))
        {
            _next[key] = now + RepeatDelay;
            return true;
        }
        if (!world.Input.IsHeld(key) || !_next.TryGetValue(key, out var next) || now < next) return false;
        _next[key] = now + RepeatInterval;
        return true;
    }
}
