namespace Custom;

/// <summary>Keys that do what they do again and again while they are held.</summary>
public sealed class HeldKeys
{
    private const float UntilRepeat = 0.4f; // seconds
    private const float BetweenRepeats = 0.04f;

    private readonly Dictionary<Key, double> _next = []; // when it counts again

    /// <summary>It was pressed, or is held for long enough. To be asked once a frame.</summary>
    public bool Ticks(World world, Key key)
    {
        var now = world.Clock.RealNow;
        if (world.Input.WasPressed(key))
        {
            _next[key] = now + UntilRepeat;
            return true;
        }
        if (!world.Input.IsHeld(key) || !_next.TryGetValue(key, out var next) || now < next) return false;
        _next[key] = now + BetweenRepeats;
        return true;
    }
}
