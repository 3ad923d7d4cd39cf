namespace Dovudaz;

/// <summary>
/// Makes pieces fall, one tile per pass: first straight down, starting with the lowest tile of each chain, then sideways where no piece can come
/// from above.
/// </summary>
internal sealed class Gravity(bool hasSideDrops)
{
    private const int ChecksPerTile = 12; // limits the checks in one pass, which would never end on a ring of tiles
    private const int RingPasses = 300; // after this many passes, portals and gravity panels stop moving pieces: they may form a ring
    private const int FallsPerTile = 4; // allows more passes with falls on larger boards; enough to fill an empty board through a single tile

    private readonly List<Tile> _straight = []; // tiles that a piece may fall into from above, in the order of the checks
    private readonly SortedList<int, Tile> _sides = new(new DuplicateIntComparer()); // tiles that a piece may enter from the side, the longest waiting first
    private readonly List<Entity> _movers = []; // entities that leave a tile together
    private readonly List<Tile> _falling = []; // tiles that received a piece; locked until the next pass shows whether the piece falls further
    private int _falls; // number of passes in which a piece fell

    /// <summary>Number of passes since the last interaction.</summary>
    public int Frame { get; private set; }

    public Gravity Clone() => new(hasSideDrops) { Frame = Frame, _falls = _falls };

    /// <summary>Resets the pass limits. Called for each interaction, because pieces can fall again.</summary>
    public void Restart() => Frame = _falls = 0;

    /// <summary>Unlocks the tiles that received a piece in the last pass. Call it before each pass.</summary>
    public void Land()
    {
        foreach (var tile in _falling) tile.Unlock();
        _falling.Clear();
    }

    /// <summary>Runs one gravity pass. Returns true if a piece has fallen.</summary>
    public bool Pass(IPlayGameController controller, bool canSpawn)
    {
        Frame++;
        var hasHole = false;
        foreach (var tile in controller.Tiles)
        {
            tile.DropCount = 0;
            hasHole = hasHole || tile.CanPlacePiece() || tile.CanPassThrough();
        }

        if (!hasHole || _falls > RingPasses + FallsPerTile * controller.Tiles.Count) return false;

        foreach (var end in controller.Flow.ChainEnds) _straight.Add(controller.Tiles[end]);

        var hasDropped = false;
        var next = 0;
        for (var checks = controller.Tiles.Count * ChecksPerTile; checks > 0; checks--)
        {
            if (next < _straight.Count) hasDropped |= CheckStraightDrop(controller, _straight[next++], canSpawn);
            else if (_sides.Count > 0) hasDropped |= CheckSideDrop(controller, canSpawn);
            else break;
        }

        if (next < _straight.Count && EditorLogger.EnableLog) EditorLogger.Log("Infinite loop!");
        _straight.Clear();
        _sides.Clear();
        if (hasDropped) _falls++;
        return hasDropped;
    }

    private bool CheckStraightDrop(IPlayGameController controller, Tile target, bool canSpawn)
    {
        var sources = target.GravityRiseDirectionTiles;
        foreach (var source in sources) _straight.Add(source);

        FindDroppableTile(controller, target, sources);
        var hasDropped = DropFrom(controller, target, canSpawn) is not null;
        if (!hasDropped) OnNotFoundStraightDrop(target);
        if (target.PreventsLeaving()) target.DropCount = target.CanPlacePiece() ? 1 : 0; // no piece falls further, so free tiles below don't count
        if (target.DropCount > 0 && target.CanPassThrough() && target.CanMove()) target.DropCount--;

        foreach (var source in sources)
        {
            if (source.DropCount != target.DropCount && !WallChecker.HasWall(source, target) && RectChecker.HasSpace(controller, source, target))
                source.DropCount = target.DropCount;
        }

        return hasDropped;
    }

    private void FindDroppableTile(IPlayGameController controller, Tile target, TileLinks sources)
    {
        target.ClearDropFromTiles();
        if (target.IsLocked() || target.IsLockedDrop()) return;
        if (target.CanPassThrough() ? target.DropCount < 1 || target.CanMove() : !target.CanPlacePiece()) return;

        foreach (var source in sources)
        {
            if (source.IsLocked() || source.IsLockedDrop() || (!source.CanMove() && !source.HasCreator())) continue;
            if (target.GravityDirectionTiles.Contains(source)) continue;
            if (Frame > RingPasses && (source.GetEntity(Layer.PORTAL) is EntrancePortal || source.IsReverseGravity())) continue;
            if (WallChecker.HasWall(source, target) || !RectChecker.HasSpace(controller, source, target)) continue;

            target.AddDropFromTile(source);
        }
    }

    private void OnNotFoundStraightDrop(Tile target)
    {
        if (target.CanPassThrough() || target.IsLocked()) return;

        if (target.CanPlacePiece())
        {
            target.DropCount++;
            if (hasSideDrops && !target.IsLockedDrop()) _sides.Add(target.LastSideDropPass, target);
        }
        else if (!target.CanMove())
        {
            target.DropCount = 0;
        }
    }

    private bool CheckSideDrop(IPlayGameController controller, bool canSpawn)
    {
        var target = _sides.GetValueAtIndex(0);
        _sides.RemoveAt(0);
        if (target.IsLocked() || target.IsLockedDrop() || !target.CanPlacePiece()) return false;

        FindDroppableTileFromSide(controller, target);
        if (DropFrom(controller, target, canSpawn) is not { } source) return false;

        target.LastSideDropPass = Frame;
        _straight.Add(source);
        return true;
    }

    private void FindDroppableTileFromSide(IPlayGameController controller, Tile target)
    {
        target.ClearDropFromTiles();
        if (target.CanDropFromGravityRiseDirection(controller)) return;

        foreach (var side in target.SideSources)
        {
            if (side.IsLocked() || side.IsLockedDrop() || side.HasCreator() || !side.CanMove()) continue;
            if (Frame > RingPasses && side.IsReverseGravity()) continue;
            if (WallChecker.HasWall(side, target) || !RectChecker.HasSpace(controller, side, target)) continue;
            if (side.IsStable(controller)) target.AddDropFromTile(side);
        }
    }

    private Tile? DropFrom(IPlayGameController controller, Tile target, bool canSpawn)
    {
        if (target.SelectDropFromTile() is not { } source) return null;

        source.GetOrCreateCanMoveEntities(controller, target, canSpawn, _movers);
        if (_movers.Count == 0) return null;

        var (from, to) = (source, target);
        foreach (var entity in _movers)
        {
            if (entity is IRect rect)
            {
                (from, to) = rect.Relocate(controller, source, target);
                continue;
            }

            from.RemoveEntity(entity);
            to.Receive(entity);
        }

        to.LastDropFromTile = from;
        if (to.HasRect() && to.GetMovableRect() is { } landed)
        {
            foreach (var tile in landed.GetTiles(controller)) Hold(tile);
        }
        else
        {
            Hold(to);
        }

        if (controller.View is { } view) Show(view, from, to).Forget();
        return source;
    }

    private void Hold(Tile tile)
    {
        tile.Lock();
        _falling.Add(tile);
    }

    /// <summary>Animates the drop. The tiles where the piece lands stay locked until the animation ends.</summary>
    private static async Task Show(IPlayGameView view, Tile from, Tile to)
    {
        var landing = to.GetMovableRect()?.GetTiles(to.Controller) ?? [to];
        foreach (var tile in landing) tile.Lock();
        await view.OnMove(from, to);
        foreach (var tile in landing) tile.Unlock();
    }
}
