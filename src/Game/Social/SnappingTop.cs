namespace Custom;

/// <summary>
/// What stands above a list, such as a podium, is seen whole or not at all. Whoever has pushed a part of it out of sight sees the list
/// go on, in the way in which he has pushed it.
/// </summary>
/// <param name="scroll">Of the same thing. Both lie in it.</param>
internal sealed class WholeTop(Scroll scroll) : Trait
{
    private const float Air = 16; // above it: pushed up no farther, it is still whole
    private const float Corners = 24; // of the list: behind them the top would peep out

    private float _length;
    private float _height;
    private float _before; // where the list was a frame ago
    private float _rest; // and where it last lay still

    /// <summary>From its start.</summary>
    /// <param name="length">Of the top and the list together.</param>
    /// <param name="height">Of the top.</param>
    public void Show(float length, float height)
    {
        (_length, _height, _before, _rest) = (length, height + Corners, 0, 0);
        MakeRoom();
        scroll.Stop(0);
    }

    /// <summary>Goes on, softly, until at least so much lies above what is seen.</summary>
    public void MoveTo(float offset) => scroll.Move((offset > Air ? Math.Max(offset, _height) : 0) - scroll.Offset);

    protected override void OnUpdate()
    {
        MakeRoom();
        var offset = scroll.Offset;
        var isStill = offset == _before && !World.Input.PointerIsDown;
        _before = offset;
        if (!isStill) return;
        if (offset <= Air || offset > _height - 1) _rest = offset;
        else MoveTo(offset > _rest ? _height : 0);
    }

    // A short list can be pushed up as far, unless all of it is seen anyway.
    private void MakeRoom()
    {
        var seen = Thing.Box!.Size.Y;
        scroll.Length = _length > seen + Air ? Math.Max(_length, seen + _height) : _length;
    }
}
