using System.Numerics;
using System.Text;

namespace Coppermere.Stage;

/// <summary>
/// The player's hand: one pointer, a wheel and keys. The window, a test or an automatic player report what happens at any
/// time; the game sees it from the start of the next frame on, and the same all through that frame.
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
    private int _framesAtRest;

    private enum Kind { Move, Down, Up, Wheel, KeyDown, KeyUp, Typed }

    /// <summary>In units of the world.</summary>
    public Vector2 Pointer { get; private set; }

    public bool PointerWentDown { get; private set; }

    public bool PointerIsDown { get; private set; }

    public bool PointerWentUp { get; private set; }

    /// <summary>Or the space bar, which does the same: it presses what is chosen.</summary>
    public bool EnterWentDown => WasPressed(Key.Enter) || WasPressed(Key.Space);

    /// <summary>By mouse or by keyboard: enough where any click leads on.</summary>
    public bool AsksToGoOn => PointerWentDown || EnterWentDown;

    /// <summary>All that touch the screen, or left it in this frame. The pointer follows the first of them.</summary>
    public IReadOnlyList<Finger> Fingers => _fingers;

    /// <summary>Steps of the wheel in this frame; positive away from the player.</summary>
    public float Wheel { get; private set; }

    /// <summary>What was written in this frame, on whatever keyboard. A backspace is a character too, and repeats while it is held.</summary>
    public string Typed => _typed.ToString();

    /// <summary>Since the player last did anything at all.</summary>
    public float SecondsAtRest => _framesAtRest * Clock.Step;

    public bool IsHeld(Key key) => _held.Contains(key);

    public bool WasPressed(Key key) => _pressed.Contains(key);

    public bool WasReleased(Key key) => _released.Contains(key);

    /// <summary>Either of the two is held.</summary>
    public bool HasShift => IsHeld(Key.LeftShift) || IsHeld(Key.RightShift);

    /// <summary>Control is held, or what stands for it on a Mac.</summary>
    public bool HasControl => Array.Exists(Controls, IsHeld);

    /// <summary>The same, also when a quick hand has let go of it in the frame in which it pressed the other key.</summary>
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
        _framesAtRest = _reports.Count > 0 || PointerIsDown ? 0 : _framesAtRest + 1;
        if (_fingers.Count + _touches.Count > 0) FollowFingers();
        while (_reports.TryPeek(out var report) && !MustWait(report)) Take(_reports.Dequeue());
    }

    // What happens to one finger in quick succession gets a frame each, too. Only of its way the end is enough: screens tell of it
    // more often than there are frames.
    private void FollowFingers()
    {
        _fingers.RemoveAll(finger => finger.Phase == FingerPhase.Ended);
        for (var i = 0; i < _fingers.Count; i++) _fingers[i] = _fingers[i] with { Phase = FingerPhase.Stationary };
        while (_touches.TryPeek(out var next))
        {
            var place = _fingers.FindIndex(finger => finger.Id == next.Id);
            var goesOn = place >= 0 && (_fingers[place].Phase, next.Phase) == (FingerPhase.Moved, FingerPhase.Moved);
            if (place >= 0 && _fingers[place].Phase != FingerPhase.Stationary && !goesOn) return;
            if (place >= 0) _fingers[place] = next;
            else _fingers.Add(next);
            _touches.Dequeue();
        }
    }

    // A press, a drag and the release may be reported within one frame: each gets a frame of its own, so that no click is
    // lost and none happens where the pointer was later.
    private bool MustWait(in Report report) => report.Kind switch
    {
        Kind.Up => PointerWentDown,
        Kind.Down => PointerWentUp,
        Kind.Move => PointerWentDown || PointerWentUp,
        Kind.KeyUp => _pressed.Contains(report.Key),
        Kind.KeyDown => _released.Contains(report.Key),
        _ => false,
    };

    private void Take(in Report report)
    {
        switch (report.Kind)
        {
            case Kind.Wheel:
                Wheel += report.Steps;
                return;
            case Kind.KeyDown:
                if (_held.Add(report.Key)) _pressed.Add(report.Key); // held keys repeat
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
