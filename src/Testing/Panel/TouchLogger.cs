/*
 * Logs in each update the phase and point of the first finger, or else of the mouse, including the
 * updates in which a held button moves or rests. IsOn needs no flag, because it looks for the
 * child that its setter adds or destroys.
 */
using System.Globalization;

namespace VelModule.Probeboard;

/// <summary>Logs the path of the mouse or the first finger, so that testers can report what they did.</summary>
public sealed class TouchLogger : Trait
{
    private const string Name = "TouchEcho";

    /// <summary>
    /// Pointer position from the previous update. A held mouse at the same position is logged as
    /// Stationary, at another one as Moved.
    /// </summary>
    private Vector2 _pointer;

    public static bool IsOn
    {
        get => Root.Child(Name) is not null;
        set
        {
            if (value == IsOn) return;
            if (value) Root.Add(new Thing(Name, new TouchLogger()));
            else Root.Child(Name)!.DestroyNow();
        }
    }

    private static Thing Root => World.Current.Scenes.Persistent.Root;

    protected override void OnUpdate()
    {
        var input = World.Input;
        if (input.Fingers is [var first, ..]) Write(first.Phase, first.Point);
        else if (input.PointerWentDown) Write(FingerPhase.Began, input.Pointer);
        else if (input.PointerWentUp) Write(FingerPhase.Ended, input.Pointer);
        else if (input.PointerIsDown) Write(input.Pointer == _pointer ? FingerPhase.Stationary : FingerPhase.Moved, input.Pointer);
        // Stored in every update, also with fingers or no button, so that the next comparison
        // spans one update.
        _pointer = input.Pointer;
    }

    private static void Write(FingerPhase phase, Vector2 point) =>
        Debugger.Info(string.Create(CultureInfo.InvariantCulture, $"EI] {phase} ({point.X:0.00},{point.Y:0.00})"));
}
