namespace Coppermere.OldToolkit;

/// <summary>Tells by plain events what the finger does, anywhere, and when the back key asks for a way out.</summary>
public sealed class InputManager : SingletonComponent<InputManager>
{
    private const double TimeEscapeInterval = 0.6; // seconds

    private Vector2 _position;
    private double _timeEscape = double.NegativeInfinity;
    private bool _isDown;

    // All with the place in the world.

    public static event Action<Vector2>? onMouseDown;
    public static event Action<Vector2>? onMouseUp;

    /// <summary>Once a frame while it is held.</summary>
    public static event Action<Vector2>? onMousePress;
    public static event Action<Vector2>? onMouseDrag;

    public static event Action? onEscape;

    /// <summary>The key was let go, and not a moment after the last time.</summary>
    public bool CheckAndroidEscapeKeyState() => World.Input.WasReleased(Key.Escape) && Clock.RealNow - _timeEscape > TimeEscapeInterval;

    /// <summary>The key is heard again only after a while.</summary>
    public void ResetAndroidEscapeKeyState() => _timeEscape = Clock.RealNow;

    protected override void OnUpdate()
    {
        if (Clock.Speed <= 0) return;
        FollowFinger(World.Input);
        if (!CheckAndroidEscapeKeyState()) return;
        ResetAndroidEscapeKeyState();
        onEscape?.Invoke();
    }

    private void FollowFinger(Input input)
    {
        var before = _position;
        _position = input.Pointer;
        if (input.PointerWentDown && !_isDown)
        {
            _isDown = true;
            onMouseDown?.Invoke(_position);
        }
        else if (input.PointerWentUp && _isDown)
        {
            _isDown = false;
            onMouseUp?.Invoke(_position);
        }
        if (!input.PointerIsDown || !_isDown) return;
        onMousePress?.Invoke(before);
        if (before != _position) onMouseDrag?.Invoke(_position);
    }
}
