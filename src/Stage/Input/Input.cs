using System.Numerics;
using System.Text;

namespace Coppermere.Stage;

/// <summary>
/// The player's input: one pointer, a wheel, keys and fingers. The window, a test or an automatic player can report events at
/// any time. The game sees them from the start of the next frame, and they don't change during that frame.
/// </summary>
public sealed class Input
{
    private static readonly Key[] Controls = [Key.LeftControl, Key.RightControl, Key.LeftWindows, Key.RightWindows];

    private readonly Queue<Report> _reports = new();
    private readonly HashSet<Key> _held = [];
    private readonly HashSet<Key> _pressed = [];
    private readonly HashSet<Key> _released = [];
    private readonly StringBuilder _typed = new();
    private readonly Queue<Finger> _touches = new();
    private readonly List<Finger> _fingers = [];
    private int _idleFrames;

    private enum Kind { Move, Down, Up, Wheel, KeyDown, KeyUp, Typed }

    /// <summary>Position of the mouse pointer or the first finger, in world coordinates.</summary>
    public Vector2 Pointer { get; private set; }

    public bool PointerWentDown { get; private set; }

    public bool PointerIsDown { get; private set; }

    public bool PointerWentUp { get; private set; }

    /// <summary>The Enter key or the space bar was pressed. Both press the focused button.</summary>
    public bool EnterWentDown => WasPressed(Key.Enter) || WasPressed(Key.Space);

    /// <summary>A click or the Enter key, for screens that continue on any click.</summary>
    public bool WasContinuePressed => PointerWentDown || EnterWentDown;

    /// <summary>Fingers on the touch screen, including those lifted in this frame. The first one also moves <see cref="Pointer"/>.</summary>
    public IReadOnlyList<Finger> Fingers => _fingers;

    /// <summary>Wheel steps in this frame; positive away from the player.</summary>
    public float Wheel { get; private set; }

    /// <summary>Characters typed in this frame. Includes backspaces, which repeat while the key is held.</summary>
    public string Typed => _typed.ToString();

    /// <summary>Seconds since the last input of any kind.</summary>
    public float SecondsWithoutInput => _idleFrames * Clock.Step;

    public bool IsHeld(Key key) => _held.Contains(key);

    public bool WasPressed(Key key) => _pressed.Contains(key);

    public bool WasReleased(Key key) => _released.Contains(key);

    public bool HasShift => IsHeld(Key.LeftShift) || IsHeld(Key.RightShift);

    /// <summary>Control is held, or Command on a Mac.</summary>
    public bool HasControl => Array.Exists(Controls, IsHeld);

    /// <summary>Also true in the frame in which Control is released, so that quickly typed shortcuts aren't missed.</summary>
    public bool HadControl => HasControl || Array.Exists(Controls, WasReleased);

    public void ReportFinger(Finger finger) => _touches.Enqueue(finger);

    public void ReportMove(Vector2 point) => _reports.Enqueue(new(Kind.Move, point));

    public void ReportDown(Vector2 point) => _reports.Enqueue(new(Kind.Down, point));

    public void ReportUp(Vector2 point) => _reports.Enqueue(new(Kind.Up, point));

    public void ReportWheel(float steps) => _reports.Enqueue(new(Kind.Wheel, Steps: steps));

    public void ReportKeyDown(Key key) => _reports.Enqueue(new(Kind.KeyDown, Key: key));

    public void ReportKeyUp(Key key) => _reports.Enqueue(new(Kind.KeyUp, Key: key));

    public void ReportTyped(char character) => _reports.Enqueue(new(Kind.Typed, Character: character));

    internal void BeginFrame()
    {
        PointerWentDown = PointerWentUp = false;
        Wheel = 0;
        _pressed.Clear();
        _released.Clear();
        _typed.Clear();
        _idleFrames = _reports.Count > 0 || PointerIsDown ? 0 : _idleFrames + 1;
        if (_fingers.Count + _touches.Count > 0) FollowFingers();
        while (_reports.TryPeek(out var report) && !MustWait(report)) Apply(_reports.Dequeue());
    }

    // Each press, move and release of a finger gets its own frame. Only consecutive moves are merged, since touch screens report
    // them more often than there are frames.
    private void FollowFingers()
    {
        _fingers.RemoveAll(finger => finger.Phase == FingerPhase.Ended);
        for (var i = 0; i < _fingers.Count; i++) _fingers[i] = _fingers[i] with { Phase = FingerPhase.Stationary };
        while (_touches.TryPeek(out var next))
        {
            var index = _fingers.FindIndex(finger => finger.Id == next.Id);
            var isFurtherMove = index >= 0 && (_fingers[index].Phase, next.Phase) == (FingerPhase.Moved, FingerPhase.Moved);
            if (index >= 0 && _fingers[index].Phase != FingerPhase.Stationary && !isFurtherMove) return;
            if (index >= 0) _fingers[index] = next;
            else _fingers.Add(next);
            _touches.Dequeue();
        }
    }

    // A press, a drag and the release can be reported within one frame. Each gets its own frame, so that no click is lost or
    // lands where the pointer was later.
    private bool MustWait(in Report report) => report.Kind switch
    {
        Kind.Up => PointerWentDown,
        Kind.Down => PointerWentUp,
        Kind.Move => PointerWentDown || PointerWentUp,
        Kind.KeyUp => _pressed.Contains(report.Key),
        Kind.KeyDown => _released.Contains(report.Key),
        _ => false,
    };

    private void Apply(in Report report)
    {
        switch (report.Kind)
        {
            case Kind.Wheel:
                Wheel += report.Steps;
                return;
            case Kind.KeyDown:
                if (_held.Add(report.Key)) _pressed.Add(report.Key); // a held key is reported again and again, but counts as pressed only once
                return;
            case Kind.KeyUp:
                if (_held.Remove(report.Key)) _released.Add(report.Key);
                return;
            case Kind.Typed:
                _typed.Append(report.Character);
                return;
        }
        Pointer = report.Point;
        if (report.Kind == Kind.Down && !PointerIsDown) PointerIsDown = PointerWentDown = true;
        if (report.Kind == Kind.Up && PointerIsDown) (PointerIsDown, PointerWentUp) = (false, true);
    }

    private readonly record struct Report(Kind Kind, Vector2 Point = default, float Steps = 0, Key Key = Key.None, char Character = default);
}
