using System.Numerics;

namespace Coppermere.Stage;

/// <summary>Sends pointer events to the topmost thing under the pointer.</summary>
public sealed class Touch
{
    private const float DragDistance = 0.1f; // in world units; a press that moves farther is a drag

    private readonly World _world;
    private int _drawingVersion;
    private Vector2 _pointer;
    private Vector2 _pressedAt;
    private Touchable? _hovered;
    private Touchable? _pressed;
    private Thing? _touched; // topmost thing under the pointer when it was pressed; drags go to this thing or its nearest parent that takes them
    private Touchable? _dragging; // receives the drag; null until the pointer has moved far enough

    internal Touch(World world) => _world = world;

    /// <summary>Returns the thing of a layer whose touch area contains a point, even if something covers it.</summary>
    public Thing? Find(string layer, Vector2 point)
    {
        var drawn = _world.Drawing.Ordered;
        for (var i = drawn.Count - 1; i >= 0; i--)
            if (drawn[i] is TouchArea area && area.Thing.Layer == layer && area.Covers(point)) return area.Thing;
        return null;
    }

    /// <summary>Returns the trait that would react to the pointer at a point; null if there is none, and outside the screen.</summary>
    internal Touchable? Find(Vector2 point)
    {
        var corner = _world.Screen / 2;
        return Math.Abs(point.X) < corner.X && Math.Abs(point.Y) < corner.Y ? NearestAbove(FindTop(point)) : null;
    }

    internal void Run()
    {
        var input = _world.Input;
        var moved = input.Pointer != _pointer;
        var nothingChanged = !moved && !input.PointerWentDown && !input.PointerWentUp && input.Wheel == 0;
        if (nothingChanged && _drawingVersion == _world.Drawing.Version) return;
        (_pointer, _drawingVersion) = (input.Pointer, _world.Drawing.Version);

        var top = FindTop(_pointer);
        var target = NearestAbove(top);
        Hover(target);
        if (input.PointerWentDown) Press(target, top);
        else if (moved) Move();
        if (input.PointerWentUp) Release(target);
        if (input.Wheel != 0) Call(NearestAbove(top, Vector2.UnitY), static touchable => touchable.OnWheel());
    }

    private Thing? FindTop(Vector2 point)
    {
        var drawn = _world.Drawing.Ordered;
        for (var i = drawn.Count - 1; i >= 0; i--)
            if (drawn[i].Covers(point) && drawn[i].Clipping.Shows(point)) return drawn[i].Thing;
        return null;
    }

    private static Touchable? NearestAbove(Thing? thing, Vector2? drag = null)
    {
        for (; thing is not null; thing = thing.Parent)
            foreach (var trait in thing.Traits)
                if (trait is Touchable { IsLive: true } touchable && (drag is not { } direction || touchable.TakesDrag(direction))) return touchable;
        return null;
    }

    private void Hover(Touchable? target)
    {
        if (target == _hovered && target is not { IsUnderPointer: false }) return; // a touchable that was hidden and is visible again gets a new enter event
        var previous = _hovered;
        _hovered = target;
        if (previous is { IsUnderPointer: true })
        {
            previous.IsUnderPointer = false;
            Call(previous, static touchable => touchable.OnPointerLeft());
        }
        if (target is null) return;
        target.IsUnderPointer = true;
        Call(target, static touchable => touchable.OnPointerEntered());
    }

    private void Press(Touchable? target, Thing? top)
    {
        _pressed = target;
        _touched = top;
        _dragging = null;
        _pressedAt = _pointer;
        if (target is null) return;
        target.IsPressed = true;
        Call(target, static touchable => touchable.OnPressed());
    }

    private void Move()
    {
        if (_dragging is not null)
        {
            Call(_dragging, static touchable => touchable.OnDragged());
            return;
        }
        if (_touched is null || Vector2.Distance(_pointer, _pressedAt) < DragDistance) return;
        _dragging = NearestAbove(_touched, _pointer - _pressedAt);
        if (_dragging is null) return;
        if (_pressed != _dragging) EndPress();
        Call(_dragging, static touchable => touchable.OnDragStarted());
    }

    private void Release(Touchable? target)
    {
        var isClick = _dragging is null && target == _pressed && _pressed is { IsPressed: true };
        var clicked = isClick ? _pressed : null;
        EndPress();
        Call(_dragging, static touchable => touchable.OnDragEnded());
        (_dragging, _touched) = (null, null);
        Call(clicked, static touchable => touchable.OnClicked());
    }

    private void EndPress()
    {
        var pressed = _pressed;
        _pressed = null;
        if (pressed is not { IsPressed: true }) return; // the touchable was hidden or destroyed while it was pressed
        pressed.IsPressed = false;
        Call(pressed, static touchable => touchable.OnReleased());
    }

    private static void Call(Touchable? touchable, Action<Touchable> hook)
    {
        if (touchable is { IsLive: true }) Guarded.Call(touchable, hook);
    }
}
