namespace Custom;

/// <summary>
/// Keeps the part above a list, such as a podium, either fully visible or hidden. When the player has scrolled it partly out of view,
/// the list scrolls on in the same direction.
/// </summary>
/// <param name="scroll">The scroll of the same thing. It moves the part together with the list.</param>
internal sealed class SnappingTop(Scroll scroll) : Trait
{
    private const float TopMargin = 16; // space above the upper part; the part is still fully visible when this is scrolled away
    private const float Corners = 24; // height of the rounded corners of the list, behind which the upper part would be visible

    private float _length;
    private float _height;
    private float _lastOffset; // offset in the previous frame
    private float _lastStop; // offset at which the list last stopped

    /// <summary>Scrolls to the start.</summary>
    /// <param name="length">Height of the part and the list together.</param>
    /// <param name="height">Height of the part.</param>
    public void Show(float length, float height)
    {
        _length = length;
        _height = height + Corners;
        _lastOffset = _lastStop = 0;
        MakeRoom();
        scroll.JumpTo(0);
    }

    /// <summary>Scrolls smoothly to the offset. An offset that would hide only some of the part hides all of it.</summary>
    public void MoveTo(float offset) => scroll.Move((offset > TopMargin ? Math.Max(offset, _height) : 0) - scroll.Offset);

    protected override void OnUpdate()
    {
        MakeRoom();
        var offset = scroll.Offset;
        var isStill = offset == _lastOffset && !World.Input.PointerIsDown;
        _lastOffset = offset;
        if (!isStill) return;
        if (offset <= TopMargin || offset > _height - 1) _lastStop = offset;
        else MoveTo(offset > _lastStop ? _height : 0);
    }

    // Makes even a short list scroll far enough to hide the part above it, unless everything is visible at once.
    private void MakeRoom()
    {
        var visibleHeight = Thing.Box!.Size.Y;
        scroll.Length = _length > visibleHeight + TopMargin ? Math.Max(_length, visibleHeight + _height) : _length;
    }
}
