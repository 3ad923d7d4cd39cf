using Dovudaz.View;

namespace Custom;

/// <summary>Marks the tile under the pointer, and tells its place and what lies on it.</summary>
internal sealed class BoardCursor : Part
{
    private const float Height = 28;
    private const float Margin = 12;
    private const float Faintness = 0.6f; // what is selected stands out

    private readonly EditGameView _board;
    private readonly BoardHand _hand;
    private readonly Label _text = new("", 16, TextStyle.Plain);
    private readonly Thing _mark;

    public BoardCursor(EditGameView board, BoardHand hand) : base("Place", Box.BottomLeft(0, Height, 14, 14), new SortGroup { SortingLayer = "Front" })
    {
        (_board, _hand) = (board, hand);
        _mark = new("Cursor", new Sprite(World.Current.Pictures["edit_cursor"]) { Cut = new(board.Mask), Tint = Color.White.WithAlpha(Faintness) })
        {
            Scale = new(Picture.PerWorldUnit),
        };
        board.Marks.Add(_mark);
        Add(new Image("edit_label") { TakesTouches = false });
        Add(new Thing("Text", _text));
        Thing.Box!.Pivot = Vector2.Zero;
    }

    protected override void OnUpdate()
    {
        var tile = _hand.Tile;
        _mark.Active = tile is not null;
        Thing.Scale = new(tile is null ? 0 : 1);
        if (tile is null) return;
        _mark.Position = _board.GetTilePosition(tile);
        _text.Text = string.Join("  ", tile.Entities.ToArray().Select(EntityNames.Of).Prepend($"{tile.X}, {tile.Y}"));
        Thing.Box!.Size = new(_board.Thing.Parent!.Box!.Size.X, Height); // room for one line
        Thing.Box.Size = new(_text.Extent.X + 2 * Margin, Height);
    }
}
