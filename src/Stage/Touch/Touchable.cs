using System.Numerics;

namespace Coppermere.Stage;

/// <summary>
/// Feels the pointer on whatever this thing and those below it show; of several above each other the nearest one feels it.
/// Where the pointer is, the world's input tells.
/// </summary>
public abstract class Touchable : Trait
{
    /// <summary>The pointer is on it.</summary>
    public bool IsUnderPointer { get; internal set; }

    /// <summary>The pointer went down on it and hasn't been lifted since.</summary>
    public bool IsPressed { get; internal set; }

    /// <summary>Whether it takes a drag that way, also from touchables below it. The wheel counts as one up or down.</summary>
    protected internal virtual bool TakesDrag(Vector2 drag) => false;

    protected internal virtual void OnPointerEntered() { }

    protected internal virtual void OnPointerLeft() { }

    protected internal virtual void OnPressed() { }

    /// <summary>The pointer was lifted, wherever it is by then, or a drag has begun that somebody else takes.</summary>
    protected internal virtual void OnReleased() { }

    /// <summary>Pressed and released on the spot, without a drag.</summary>
    protected internal virtual void OnClicked() { }

    protected internal virtual void OnDragStarted() { }

    protected internal virtual void OnDragged() { }

    protected internal virtual void OnDragEnded() { }

    protected internal virtual void OnWheel() { }

    protected override void OnDisabled() => IsUnderPointer = IsPressed = false;
}
