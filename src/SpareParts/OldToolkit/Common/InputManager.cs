namespace Coppermere.OldToolkit;

/// <summary>Raises events for touches anywhere on the screen and for the back key.</summary>
public sealed class InputManager : SingletonComponent<InputManager>
{
    private const double TimeEscapeInterval = 0.6; // seconds for which the back key is ignored after each use

    private Vector2 _position;
    private double _timeEscape = double.NegativeInfinity;
    private bool _isDown;

    // The following events are raised with the finger's position in the world.

    public static event Action<Vector2>? onMouseDown { add => Events.Down += value; remove => Events.Down -= value; }
    public static event Action<Vector2>? onMouseUp { add => Events.Up += value; remove => Events.Up -= value; }

    /// <summary>Raised once a frame while the finger is down, with its position in the previous frame.</summary>
    public static event Action<Vector2>? onMousePress { add => Events.Press += value; remove => Events.Press -= value; }
    public static event Action<Vector2>? onMouseDrag { add => Events.Drag += value; remove => Events.Drag -= value; }

    public static event Action? onEscape { add => Events.Escape += value; remove => Events.Escape -= value; }

    private static Listeners Events => GameLoop.Current.GetSingleton<Listeners>();

    /// <summary>The back key was released in this frame, and isn't blocked by <see cref="ResetAndroidEscapeKeyState"/>.</summary>
    public bool CheckAndroidEscapeKeyState() => World.Input.WasReleased(Key.Escape) && Clock.RealNow - _timeEscape > TimeEscapeInterval;

    /// <summary>Ignores the back key for the next 0.6 seconds.</summary>
    public void ResetAndroidEscapeKeyState() => _timeEscape = Clock.RealNow;

    protected override void OnUpdate()
    {
        if (Clock.Speed <= 0) return;
        FollowFinger(World.Input);
        if (!CheckAndroidEscapeKeyState()) return;
        ResetAndroidEscapeKeyState();
        Events.Escape?.Invoke();
    }

    private void FollowFinger(Input input)
    {
        var before = _position;
        _position = input.Pointer;
        if (input.PointerWentDown && !_isDown)
        {
            _isDown = true;
            Events.Down?.Invoke(_position);
        }
        else if (input.PointerWentUp && _isDown)
        {
            _isDown = false;
            Events.Up?.Invoke(_position);
        }
        if (!input.PointerIsDown || !_isDown) return;
        Events.Press?.Invoke(before);
        if (before != _position) Events.Drag?.Invoke(_position);
    }

    private sealed class Listeners
    {
        public Action<Vector2>? Down { get; set; }
        public Action<Vector2>? Up { get; set; }
        public Action<Vector2>? Press { get; set; }
        public Action<Vector2>? Drag { get; set; }
        public Action? Escape { get; set; }
    }
}
