namespace Custom;

/// <summary>Keys that do what they do again and again while they are held.</summary>
public sealed class HeldKeys
{
    private const float UntilRepeat = 0.4f; // seconds
    private const float BetweenRepeats = 0.04f;

    private static readonly Key[] Controls = [Key.LeftControl, Key.RightControl, Key.LeftWindows, Key.RightWindows];

    private readonly Dictionary<Key, double> _next = []; // when it counts again
    private World? _world;

    public bool HasShift => IsHeld(Key.LeftShift) || IsHeld(Key.RightShift);

    /// <summary>Or what stands for it on a Mac.</summary>
    public bool HasControl => Array.Exists(Controls, IsHeld);

    /// <summary>The same, also when a quick hand has let go of it in the frame in which it pressed the other key.</summary>
    public bool HadControl => HasControl || Array.Exists(Controls, key => _world?.Input.WasReleased(key) == true);

    /// <summary>Once a frame, before the keys are asked.</summary>
    public void Update(World world) => _world = world;

    /// <summary>It was pressed, or is held for long enough.</summary>
    public bool Ticks(Key key)
    {
        if (_world is not { } world) return false;
        var now = world.Clock.RealNow;
        if (world.Input.WasPressed(key))
        {
            _next[key] = now + UntilRepeat;
            return true;
        }
        if (!IsHeld(key) || !_next.TryGetValue(key, out var next) || now < next) return false;
        _next[key] = now + BetweenRepeats;
        return true;
    }

    private bool IsHeld(Key key) => _world is not null && _world.Input.IsHeld(key);
}
