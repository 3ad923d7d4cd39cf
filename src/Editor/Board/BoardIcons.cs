using Dovudaz.View;

namespace Custom;

/// <summary>Icons and numbers that only designers see, such as a portal's number. Drawn above the pieces, and redrawn when their tile changes.</summary>
internal sealed class BoardIcons(EditGameView board) : Part("Icons", new SortGroup { Order = -1 })
{
    private const float LetterSize = 18;
    private const float Foot = 12; // distance of the lowest line of text from the bottom of the tile

    private readonly Dictionary<Tile, Thing> _shown = [];
    private readonly HashSet<Tile> _changed = [];
    private bool _showsIndex = true;

    /// <summary>Each tile shows its column and row or, every second time this is switched on, the tile's index that appears in logs.</summary>
    public bool ShowsCoordinates
    {
        get;
        set
        {
            if (value && !field) _showsIndex = !_showsIndex;
            field = value;
            RedrawAll();
        }
    }

    public void Redraw(Tile tile) => _changed.Add(tile);

    /// <summary>Redraws all tiles, because another level was loaded or other layers are visible.</summary>
    public void RedrawAll()
    {
        foreach (var icons in _shown.Values) icons.Destroy();
        _shown.Clear();
        _changed.Clear();
        _changed.UnionWith(board.Controller.Tiles);
    }

    protected override void OnLateUpdate()
    {
        foreach (var tile in _changed)
        {
            if (_shown.Remove(tile, out var previous)) previous.Destroy();
            if (Make(tile) is { Children.Count: > 0 } icons) Thing.Add(_shown[tile] = icons);
        }

        _changed.Clear();
    }

    private Thing Make(Tile tile)
    {
        var icons = new Thing("Tile") { Position = board.GetTilePosition(tile) };
        var lines = 0;
        if (ShowsCoordinates) icons.Add(Write(_showsIndex ? $"{tile.Index}" : $"{tile.X},{tile.Y}", lines++));
        foreach (var entity in tile.Entities.ToArray().Where(entity => entity.Layer <= board.VisibleMaxLayer && entity.CanSerialize(tile)).Reverse())
        {
            foreach (var icon in EntityIcons.Of(entity, board.Controller.Initializer)) icons.Add(Draw(icon));
            foreach (var line in EntityIcons.TextOf(entity).Split('\n', StringSplitOptions.RemoveEmptyEntries).Reverse())
                icons.Add(Write(line, lines++));
        }

        foreach (var icon in EntityIcons.ArrowsOf(tile)) icons.Add(Draw(icon));
        return icons;
    }

    private Thing Draw(TileIcon icon) => new("Icon", new Sprite(World.Pictures[icon.Picture]) { Clipping = new(board.Mask) })
    {
        Position = icon.Place.At,
        Angle = icon.Place.Angle,
        Scale = icon.Place.Scale * Picture.PerWorldUnit,
    };

    private Thing Write(string text, int line) => new("Number", new Label(text, LetterSize, EntityIcons.NumberStyle) { Clipping = new(board.Mask), Order = 1 })
    {
        Position = new(0, Foot - board.TileSize.Y / 2 + (line + 0.5f) * LetterSize),
        Scale = new(Picture.PerWorldUnit),
    };
}
