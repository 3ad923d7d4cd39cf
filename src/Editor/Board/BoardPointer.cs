namespace Custom;

/// <summary>Marks the tile to which something has led the designer, until he has seen it.</summary>
internal sealed class BoardPointer : Part
{
    private const float BlinkSeconds = 0.35f;
    private const int Blinks = 8;

    private readonly Sprite _mark = new(World.Current.Pictures["edit_selected"]);

    /// <param name="edge">The edge of the mat.</param>
    public BoardPointer(Mask edge) : base("Pointer")
    {
        _mark.Cut = new(edge);
        Add(_mark);
        Thing.Scale = new(Picture.PerWorldUnit);
        Thing.Active = false;
    }

    /// <param name="place">On the board.</param>
    public void PointAt(Vector2 place)
    {
        World.Motions.Stop(Thing);
        (Thing.Position, Thing.Active, _mark.Tint) = (place, true, Color.White);
        _mark.FadeTo(0.2f, BlinkSeconds).Repeat(Blinks, back: true).Then(() => Thing.Active = false);
    }
}
