namespace Dovudaz;

// Where pieces fall to from this tile, and where they come from.
public partial class Tile
{
    private Tile? _onlySource;
    private Tile? _nextSource;
    private int _sourceCount;
    private int _lastSearchId;

    /// <summary>Directions in which pieces leave the tile. Empty: pieces stay.</summary>
    public IReadOnlyList<Direction> DropDirections { get; private set; } = OnlyDown;

    /// <summary>Directions of the neighbors that drop into this tile.</summary>
    public IReadOnlyList<Direction> RiseDirections => Flow.RiseDirections[Index];

    /// <summary>Directions in which pieces fall here. A gravity panel reverses them.</summary>
    public IReadOnlyList<Direction> GravityDirections => IsReverseGravity() ? RiseDirections : DropDirections;

    public IReadOnlyList<Direction> GravityRiseDirections => IsReverseGravity() ? DropDirections : RiseDirections;

    /// <summary>The tiles that this one drops into, by its drop directions or through its portal.</summary>
    public TileLinks DropDirectionTiles => Linked(Flow.Drops);

    /// <summary>The tiles that drop into this one.</summary>
    public TileLinks RiseDirectionTiles => Linked(Flow.Rises);

    /// <summary>The tiles that pieces fall into from here, with gravity panels considered.</summary>
    public TileLinks GravityDirectionTiles => Linked(Flow.Falls);

    /// <summary>The tiles that pieces fall from into this one, with gravity panels considered.</summary>
    public TileLinks GravityRiseDirectionTiles => Linked(Flow.Feeds);

    public TileLinks GravityRiseDirectionTilesExceptPortal => Linked(Flow.FeedsExceptPortal);

    /// <summary>The tiles next to the ones that feed this tile. Pieces slide in diagonally from there.</summary>
    public TileLinks SideSources => Linked(Flow.Sides);

    /// <summary>All tiles below this one, following the first drop tile each time. Ends when there is none or at a loop.</summary>
    public List<Tile> DropDirectionTilesInARow
    {
        get
        {
            List<Tile> path = [];
            for (var tile = DropDirectionTiles.FirstOrDefault(); tile is not null && !path.Contains(tile);
                tile = tile.DropDirectionTiles.FirstOrDefault())
                path.Add(tile);
            return path;
        }
    }

    /// <summary>Number of pieces that still fit into this tile and the tiles below it, calculated in each gravity pass.</summary>
    public int DropCount { get; set; }

    /// <summary>Number of the gravity pass in which a piece last slid in from the side.</summary>
    public int LastSideDropPass { get; set; }

    /// <summary>Tile from which the last piece fell into this one. If there are several sources, they take turns.</summary>
    public Tile? LastDropFromTile { get; set; }

    private BoardFlow Flow => _board.Flow;

    public void AddDropDirection(Direction direction)
    {
        if (!DropDirections.Contains(direction)) SetDropDirections([.. DropDirections, direction]);
    }

    public void RemoveDropDirection(Direction direction) =>
        SetDropDirections([.. DropDirections.Where(existing => existing != direction)]);

    public void SetDropDirections(IReadOnlyList<Direction> directions)
    {
        DropDirections = directions;
        _board.InvalidateFlow();
    }

    public bool IsReverseGravity() =>
        _tally.MayContain(EntityRules.AffectsFalling) && !HasCreator() && HasEntity(EntityIndex.REVERSE_GRAVITY_PANEL);

    /// <summary>Pieces can leave the tile.</summary>
    public bool CanDrop() => Visible || CanPassThroughPiece || HasCreator();

    /// <summary>Pieces can enter the tile.</summary>
    public bool CanDropped() => (Visible || CanPassThroughPiece) && !HasCreator();

    public void ClearDropFromTiles()
    {
        _sourceCount = 0;
        _onlySource = _nextSource = null;
    }

    public void AddDropFromTile(Tile source)
    {
        if (_sourceCount++ == 0) _onlySource = source;
        if (_nextSource is null && source != LastDropFromTile) _nextSource = source;
    }

    /// <summary>Returns the tile from which the next piece falls: the only source, or the first one that wasn't used last time.</summary>
    public Tile? SelectDropFromTile() => _sourceCount == 1 ? _onlySource : _nextSource;

    /// <summary>Nothing on the tile will fall further.</summary>
    public bool IsStable(IPlayGameController controller) => IsStable(controller, _board.CreateSearchId());

    /// <summary>A piece may still fall into this tile.</summary>
    public bool CanDropFromGravityRiseDirection(IPlayGameController controller) => CanBeFed(controller, _board.CreateSearchId());

    // Portals and drop directions can form loops, so each tile is visited only once.
    private bool IsStable(IPlayGameController controller, int searchId)
    {
        if (_locked > 0 || CanPlacePiece()) return false;
        if (!CanMove() || _lastSearchId == searchId) return true;

        _lastSearchId = searchId;
        foreach (var below in GravityDirectionTiles)
        {
            if (WallChecker.HasWall(this, below) || !RectChecker.HasSpace(controller, below, this)) continue;
            if (!below.IsStable(controller, searchId)) return false;
        }

        return true;
    }

    private bool CanBeFed(IPlayGameController controller, int searchId)
    {
        if (_locked > 0) return true;
        if (_lastSearchId == searchId) return false;
        if (!IsEmpty && !CanPlacePiece() && !CanPassThrough()) return HasCreator() || CanMove();

        _lastSearchId = searchId;
        foreach (var source in GravityRiseDirectionTiles)
        {
            if (WallChecker.HasWall(source, this) || !RectChecker.HasSpace(controller, source, this)) continue;
            if (source.CanBeFed(controller, searchId)) return true;
        }

        return false;
    }

    private TileLinks Linked(int[][] links) => new(_board.Tiles, links[Index]);
}
