namespace Custom;

/// <summary>Sewing button (an obstacle), tied with yarn to the buttons of its group that are below it or to its left.</summary>
public sealed class ButtonsView : CustomEntityView
{
    protected override bool Shows(int part) => part switch
    {
        1 => IsTiedTo(Tile?.Down),
        2 => IsTiedTo(Tile?.Left),
        _ => base.Shows(part),
    };

    private bool IsTiedTo(Tile? neighbor) => neighbor?.Piece is GroupBlockerPiece other && other.Group == (Entity as IGroup)?.Group;
}
