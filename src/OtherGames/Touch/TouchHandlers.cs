using System.Globalization;

namespace Dovudaz;

/// <summary>Input from the mouse pointer.</summary>
public sealed class EditorTouch(World world, Func<bool>? isBlocked = null) : InputHandler(world, isBlocked)
{
    public const string TOUCH_ID = "editor_touch_1";

    public override TouchData? Update()
    {
        if (IsBlocked) return null;
        var id = TakeTouchId(TOUCH_ID);
        if (Input.PointerWentDown) Begin(id, Input.Pointer);
        else if (Input.PointerIsDown) return Drag(id, Input.Pointer);
        else if (Input.PointerWentUp) return End(id);
        return null;
    }
}

/// <summary>Input from the first finger on the screen.</summary>
public sealed class SingleTouch(World world, Func<bool>? isBlocked = null) : InputHandler(world, isBlocked)
{
    public override TouchData? Update()
    {
        if (IsBlocked || Input.Fingers is not [var finger, ..]) return null;
        var id = TakeTouchId(finger.Id.ToString(CultureInfo.InvariantCulture));
        if (finger.Phase == FingerPhase.Began) Begin(id, finger.Point);
        return finger.Phase switch
        {
            FingerPhase.Moved => Drag(id, finger.Point),
            FingerPhase.Ended => End(id),
            _ => null,
        };
    }
}

/// <summary>Input from all fingers. Returns one selection per frame; the others follow in later frames.</summary>
public sealed class MultiTouch(World world, Func<bool>? isBlocked = null) : InputHandler(world, isBlocked)
{
    public override TouchData? Update()
    {
        if (IsBlocked) return null;
        foreach (var finger in Input.Fingers)
        {
            var id = finger.Id.ToString(CultureInfo.InvariantCulture);
            if (finger.Phase == FingerPhase.Began) Begin(TakeTouchId(id), finger.Point);
            var selection = finger.Phase switch
            {
                FingerPhase.Moved => Drag(id, finger.Point),
                FingerPhase.Ended => End(id),
                _ => null,
            };
            if (selection is not null) return selection;
        }

        return null;
    }
}
