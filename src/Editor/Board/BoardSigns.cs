using Dovudaz.View;

namespace Custom;

/// <summary>The signs of all tiles, over their pieces. A tile's are drawn anew when something on it has changed.</summary>
internal sealed class BoardSigns(EditGameView board) : Part("Signs", new SortGroup { Order = -1 })
{
    private const float LetterSize = 18;
    private const float Foot = 12; // of the lowest line, above that of the tile

    private readonly Dictionary<Tile, Thing> _shown = [];
    private readonly HashSet<Tile> _changed = [];
    private bool _tellsIndex = true;

    /// <summary>Each tile tells its column and row, and the next time its index, by which logs name it.</summary>
    public bool ShowsCoordinates
    {
        get;
        set
        {
            if (value && !field) _tellsIndex = !_tellsIndex;
            field = value;
            RedrawAll();
        }
    }

    public void Redraw(Tile tile) => _changed.Add(tile);

    /// <summary>Those that are shown belong to a board that is gone, or other layers are seen.</summary>
    public void RedrawAll()
    {
        foreach (var signs in _shown.Values) signs.Destroy();
        _shown.Clear();
        _changed.Clear();
        _changed.UnionWith(board.Controller.Tiles);
    }

    protected override void OnLateUpdate()
    {
        foreach (var tile in _changed)
        {
            if (_shown.Remove(tile, out var former)) former.Destroy();
            if (Make(tile) is { Children.Count: > 0 } signs) Thing.Add(_shown[tile] = signs);
        }

        _changed.Clear();
    }

    private Thing Make(Tile tile)
    {
        var signs = new Thing("Tile") { Position = board.GetTilePosition(tile) };
        var lines = 0;
        if (ShowsCoordinates) signs.Add(Write(_tellsIndex ? $"{tile.Index}" : $"{tile.X},{tile.Y}", lines++));
        foreach (var entity in tile.Entities.ToArray().Where(entity => entity.Layer <= board.VisibleMaxLayer && entity.CanSerialize(tile)).Reverse())
        {
            foreach (var sign in EntitySigns.Of(entity, board.Controller.Initializer)) signs.Add(Draw(sign));
            foreach (var line in EntitySigns.TextOf(entity).Split('\n', StringSplitOptions.RemoveEmptyEntries).Reverse())
                signs.Add(Write(line, lines++));
        }

        foreach (var sign in EntitySigns.OfFalls(tile)) signs.Add(Draw(sign));
        return signs;
    }

    private Thing Draw(Sign sign) => new("Sign", new Sprite(World.Pictures[sign.Picture]) { Cut = new(board.Mask) })
    {
        Position = sign.Place.At,
        Angle = sign.Place.Angle,
        Scale = sign.Place.Scale * Picture.PerWorldUnit,
    };

    private Thing Write(string text, int line) => new("Number", new Label(text, LetterSize, EntitySigns.Letters) { Cut = new(board.Mask), Order = 1 })
    {
        Position = new(0, Foot - board.TileSize.Y / 2 + (line + 0.5f) * LetterSize),
        Scale = new(Picture.PerWorldUnit),
    };
}
