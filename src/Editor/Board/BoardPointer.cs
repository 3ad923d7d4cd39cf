namespace Custom;

/// <summary>Marks a tile for a few seconds, to lead the designer to it.</summary>
internal sealed class BoardPointer : Part
{
    private const float BlinkSeconds = 0.35f;
    private const int Blinks = 8;

    private readonly Sprite _mark = new(World.Current.Pictures["edit_selected"]);

    /// <param name="mask">Clips the mark at the edge of the board area.</param>
    public BoardPointer(Mask mask) : base("Pointer")
    {
        _mark.Clipping = new(mask);
        Add(_mark);
        Thing.Scale = new(Picture.PerWorldUnit);
        Thing.Active = false;
    }

    public void PointAt(Vector2 position)
    {
        World.Motions.Stop(Thing);
        (Thing.Position, Thing.Active, _mark.Tint) = (position, true, Color.White);
        _mark.FadeTo(0.2f, BlinkSeconds).Repeat(Blinks, back: true).Then(() => Thing.Active = false);
    }
}
