namespace Dovudaz;

// Where the tile's pieces fall and where they come from.
public partial class Tile
{
    private Tile? _onlySource;
    private Tile? _freshSource;
    private int _sourceCount;
    private int _visit;

    /// <summary>Where pieces leave the tile; a tile without one holds them.</summary>
    public IReadOnlyList<Direction> DropDirections { get; private set; } = OnlyDown;

    /// <summary>Seen from this tile, the neighbours that drop into it.</summary>
    public IReadOnlyList<Direction> RiseDirections => Flow.RiseDirections[Index];

    /// <summary>The directions in which pieces fall here; a gravity panel turns them round.</summary>
    public IReadOnlyList<Direction> GravityDirections => IsReverseGravity() ? RiseDirections : DropDirections;

    public IReadOnlyList<Direction> GravityRiseDirections => IsReverseGravity() ? DropDirections : RiseDirections;

    /// <summary>The tiles reached by the drop directions or through the tile's portal.</summary>
    public TileLinks DropDirectionTiles => Linked(Flow.Drops);

    /// <summary>The tiles that drop into this one.</summary>
    public TileLinks RiseDirectionTiles => Linked(Flow.Rises);

    /// <summary>The tiles into which pieces fall from here.</summary>
    public TileLinks GravityDirectionTiles => Linked(Flow.Falls);

    /// <summary>The tiles from which pieces fall into this one.</summary>
    public TileLinks GravityRiseDirectionTiles => Linked(Flow.Feeds);

    public TileLinks GravityRiseDirectionTilesExceptPortal => Linked(Flow.FeedsExceptPortal);

    /// <summary>The tiles beside the ones that feed this tile: from there pieces slip in at an angle.</summary>
    public TileLinks SideSources => Linked(Flow.Sides);

    /// <summary>The way down from here: always the first drop tile, until there is none or it was met before.</summary>
    public List<Tile> DropDirectionTilesInARow
    {
        get
        {
            List<Tile> way = [];
            for (var tile = DropDirectionTiles.FirstOrDefault(); tile is not null && !way.Contains(tile);
                tile = tile.DropDirectionTiles.FirstOrDefault())
                way.Add(tile);
            return way;
        }
    }

    /// <summary>How many pieces the chain through this tile still waits for, in the current gravity pass.</summary>
    public int DropCount { get; set; }

    /// <summary>The gravity pass of the last piece that slipped in from the side.</summary>
    public int SideDropFrame { get; set; }

    /// <summary>Where the last piece came from: of several sources the tile takes turns.</summary>
    public Tile? LastDropFromTile { get; set; }

    private BoardFlow Flow => _board.Flow;

    public void AddDropDirection(Direction direction)
    {
        if (!DropDirections.Contains(direction)) SetDropDirections([.. DropDirections, direction]);
    }

    public void RemoveDropDirection(Direction direction) =>
        SetDropDirections([.. DropDirections.Where(own => own != direction)]);

    public void SetDropDirections(IReadOnlyList<Direction> directions)
    {
        DropDirections = directions;
        _board.ForgetFlow();
    }

    public bool IsReverseGravity() =>
        _tally.Knows(Nature.ShapesFlow) && !HasCreator() && HasEntity(EntityIndex.REVERSE_GRAVITY_PANEL);

    /// <summary>Pieces can leave the tile.</summary>
    public bool CanDrop() => Visible || CanPassThroughPiece || HasCreator();

    /// <summary>Pieces can come to the tile.</summary>
    public bool CanDropped() => (Visible || CanPassThroughPiece) && !HasCreator();

    public void ClearDropFromTiles()
    {
        _sourceCount = 0;
        _onlySource = _freshSource = null;
    }

    public void AddDropFromTile(Tile source)
    {
        if (_sourceCount++ == 0) _onlySource = source;
        if (_freshSource is null && source != LastDropFromTile) _freshSource = source;
    }

    /// <summary>The only source, else the first that was not used last.</summary>
    public Tile? SelectDropFromTile() => _sourceCount == 1 ? _onlySource : _freshSource;

    /// <summary>Whether nothing on the tile will fall further.</summary>
    public bool IsStable(IPlayGameController controller) => IsStable(controller, _board.NextVisit());

    /// <summary>Whether a piece may still come from where the tile's pieces come from.</summary>
    public bool CanDropFromGravityRiseDirection(IPlayGameController controller) => CanBeFed(controller, _board.NextVisit());

    // Rings of portals and drop directions lead back here; what was visited has no further say.
    private bool IsStable(IPlayGameController controller, int visit)
    {
        if (_locked > 0 || CanPlacePiece()) return false;
        if (!CanMove() || _visit == visit) return true;

        _visit = visit;
        foreach (var below in GravityDirectionTiles)
        {
            if (WallChecker.HasWall(this, below) || !RectChecker.HasSpace(controller, below, this)) continue;
            if (!below.IsStable(controller, visit)) return false;
        }

        return true;
    }

    private bool CanBeFed(IPlayGameController controller, int visit)
    {
        if (_locked > 0) return true;
        if (_visit == visit) return false;
        if (!IsEmpty && !CanPlacePiece() && !CanPassThrough()) return HasCreator() || CanMove();

        _visit = visit;
        foreach (var source in GravityRiseDirectionTiles)
        {
            if (WallChecker.HasWall(source, this) || !RectChecker.HasSpace(controller, source, this)) continue;
            if (source.CanBeFed(controller, visit)) return true;
        }

        return false;
    }

    private TileLinks Linked(int[][] links) => new(_board.Tiles, links[Index]);
}
