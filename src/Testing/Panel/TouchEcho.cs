/*
 * Writes the first finger's phase and position to the log in each update, or the press and release
 * of the mouse button when there are no fingers. No field holds the switch: it is on exactly while
 * a child with this name hangs under the root.
 */
using System.Globalization;

namespace VelModule.Probeboard;

/// <summary>Logs each touch and each click, so that testers can tell what they did.</summary>
public sealed class TouchEcho : Trait
{
    private const string Name = "TouchEcho";

    public static bool IsOn
    {
        get => Root.Child(Name) is not null;
        set
        {
            // Without this return, a repeated true would add a second child under the same name.
            if (value == IsOn) return;
            if (value) Root.Add(new Thing(Name, new TouchEcho()));
            else Root.Child(Name)!.DestroyNow();
        }
    }

    private static Thing Root => World.Current.Scenes.Lasting.Root;

    protected override void OnUpdate()
    {
        if (World.Input.Fingers is [var first, ..]) Write(first.Phase, first.Point);
        else if (World.Input.PointerWentDown) Write(FingerPhase.Began, World.Input.Pointer);
        else if (World.Input.PointerWentUp) Write(FingerPhase.Ended, World.Input.Pointer);
    }

    private static void Write(FingerPhase phase, Vector2 point) =>
        Debugger.Info(string.Create(CultureInfo.InvariantCulture, $"EI] {phase} ({point.X:0.00},{point.Y:0.00})"));
}
