using System.Numerics;

namespace Coppermere.Stage;

/// <summary>
/// Reacts to the pointer on everything that this thing and its children draw. Of nested touchables, only the innermost one
/// reacts. The pointer's position is in <see cref="World.Input"/>.
/// </summary>
public abstract class Touchable : Trait
{
    public bool IsUnderPointer { get; internal set; }

    /// <summary>The pointer was pressed on this touchable and hasn't been released yet.</summary>
    public bool IsPressed { get; internal set; }

    /// <summary>Whether this touchable handles drags in this direction, even from a touchable child. The wheel counts as a vertical drag.</summary>
    protected internal virtual bool TakesDrag(Vector2 drag) => false;

    protected internal virtual void OnPointerEntered() { }

    protected internal virtual void OnPointerLeft() { }

    protected internal virtual void OnPressed() { }

    /// <summary>Called when the pointer is released anywhere, or when another touchable takes over the drag.</summary>
    protected internal virtual void OnReleased() { }

    /// <summary>Called after a press and a release on this touchable, without a drag.</summary>
    protected internal virtual void OnClicked() { }

    protected internal virtual void OnDragStarted() { }

    protected internal virtual void OnDragged() { }

    protected internal virtual void OnDragEnded() { }

    protected internal virtual void OnWheel() { }

    protected override void OnDisabled() => IsUnderPointer = IsPressed = false;
}
