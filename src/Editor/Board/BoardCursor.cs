using Dovudaz.View;

namespace Custom;

/// <summary>Marks the tile under the pointer, and shows its position and entities.</summary>
internal sealed class BoardCursor : Part
{
    private const float Height = 28;
    private const float Margin = 12;
    private const float MarkAlpha = 0.6f; // opacity of the mark under the pointer, fainter than the marks of selected tiles

    private readonly EditGameView _board;
    private readonly BoardInput _input;
    private readonly Label _text = new("", 16, TextStyle.Plain);
    private readonly Thing _mark;

    public BoardCursor(EditGameView board, BoardInput input) : base("Position", Box.BottomLeft(0, Height, 14, 14), new SortGroup { SortingLayer = "Front" })
    {
        (_board, _input) = (board, input);
        _mark = new("Cursor", new Sprite(World.Current.Pictures["edit_cursor"]) { Clipping = new(board.Mask), Tint = Color.White.WithAlpha(MarkAlpha) })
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
        var tile = _input.Tile;
        _mark.Active = tile is not null;
        Thing.Scale = new(tile is null ? 0 : 1);
        if (tile is null) return;
        _mark.Position = _board.GetTilePosition(tile);
        _text.Text = string.Join("  ", tile.Entities.ToArray().Select(EntityNames.Of).Prepend($"{tile.X}, {tile.Y}"));
        Thing.Box!.Size = new(_board.Thing.Parent!.Box!.Size.X, Height); // the text is measured in a wide box first, so that it has no line breaks
        Thing.Box.Size = new(_text.Extent.X + 2 * Margin, Height);
    }
}
