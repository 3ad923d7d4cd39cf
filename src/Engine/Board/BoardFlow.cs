namespace Dovudaz;

/// <summary>
/// For every tile, the tiles its pieces fall to and come from, calculated once per board. It depends only on the shape of the
/// field, creators, portals, gravity panels and drop directions, so copies of a board share it.
/// </summary>
internal sealed class BoardFlow
{
    private readonly GameController _board;

    public BoardFlow(GameController board)
    {
        _board = board;
        RiseDirections = [.. board.Tiles.Select(RiseDirectionsOf)];
        DropsExceptPortal = Link(DropTilesExceptPortal);
        Drops = Link(tile => ExitsOf(tile) ?? DropsExceptPortal[tile.Index].Select(index => board.Tiles[index]));
        RisesExceptPortal = Link(RiseTilesExceptPortal);
        // Leaves out holes in the field, because no piece can come from there.
        Rises = Link(tile => (EntrancesOf(tile) ?? RisesExceptPortal[tile.Index].Select(index => board.Tiles[index])).Where(source => source.CanDrop()));
        Falls = Link(FallTiles);
        Feeds = WithoutExchanges(Link(FeedTiles));
        FeedsExceptPortal = WithoutExchanges(Link(FeedTilesExceptPortal));
        Sides = Link(SideTiles);
        ChainEnds = [.. from tile in board.Tiles where IsChainEnd(tile) select tile.Index];
        DropEnds = DropEndFinder.Find(board.Tiles, Drops);
    }

    // All arrays are indexed by tile. Drops and rises follow only drop directions and portals; falls and feeds also follow gravity panels.

    public Direction[][] RiseDirections { get; }
    public int[][] DropsExceptPortal { get; }
    public int[][] Drops { get; }
    public int[][] RisesExceptPortal { get; }
    public int[][] Rises { get; }
    public int[][] Falls { get; }
    public int[][] Feeds { get; }
    public int[][] FeedsExceptPortal { get; }
    public int[][] Sides { get; }

    /// <summary>The last tile of every chain of tiles that pieces fall through.</summary>
    public int[] ChainEnds { get; }

    /// <summary>The tiles where falls end if pieces follow only drop directions and portals, not gravity panels.</summary>
    public IReadOnlyList<int> DropEnds { get; }

    private int[][] Link(Func<Tile, IEnumerable<Tile>> tilesOf) =>
        [.. _board.Tiles.Select(tile => tilesOf(tile).Select(other => other.Index).ToArray())];

    // Between regions with opposite gravity, two tiles could feed each other and swap the same pieces forever. Removes such pairs.
    private static int[][] WithoutExchanges(int[][] feeds) =>
        [.. feeds.Select((sources, target) => Array.FindAll(sources, source => !feeds[source].Contains(target)))];

    // Returns the directions from which pieces drop into the tile. Skips neighbors that it drops into, so that two tiles never feed each other.
    private Direction[] RiseDirectionsOf(Tile tile)
    {
        var targets = tile.DropDirections.Select(direction => _board.GetTile(tile, direction)).ToArray();
        return
        [
            .. from neighbor in tile.AdjacentTiles.ToList()
            where !targets.Contains(neighbor)
            from direction in neighbor.DropDirections
            where _board.GetTile(neighbor, direction) == tile
            select direction.Opposite(),
        ];
    }

    private bool IsChainEnd(Tile tile) =>
        tile.CanDropped() && !Array.Exists(Falls[tile.Index], below => Feeds[below].Contains(tile.Index));

    private IEnumerable<Tile> DropTilesExceptPortal(Tile tile) =>
        !tile.CanDrop() ? []
        : Towards(tile, tile.DropDirections).Where(target => target.CanDropped() && target.GetEntity(Layer.PORTAL) is not ExitPortal);

    private IEnumerable<Tile> RiseTilesExceptPortal(Tile tile) =>
        !tile.CanDropped() ? []
        : Towards(tile, RiseDirections[tile.Index]).Where(source => source.GetEntity(Layer.PORTAL) is not EntrancePortal);

    private IEnumerable<Tile> FallTiles(Tile tile) => tile.HasLayer(Layer.PORTAL)
        ? Tiles(Drops, tile).Where(target => target.CanDropped())
        : Towards(tile, Gravity(tile, reversed: false)).Where(target => CanFall(tile, target));

    private IEnumerable<Tile> FeedTiles(Tile tile) => tile.HasLayer(Layer.PORTAL)
        ? Tiles(Rises, tile).Where(source => source.CanDrop())
        : Towards(tile, Gravity(tile, reversed: true)).Where(source => CanFall(source, tile));

    private IEnumerable<Tile> FeedTilesExceptPortal(Tile tile) =>
        Tiles(tile.IsReverseGravity() ? DropsExceptPortal : RisesExceptPortal, tile)
            .Where(source => !IsBelow(tile, source));

    private IEnumerable<Tile> SideTiles(Tile tile) =>
        from source in Tiles(FeedsExceptPortal, tile)
        from direction in Gravity(source, reversed: false)
        where direction.IsStraight()
        from turned in new[] { direction.NextClockwise(), direction.NextCounterclockwise() }
        let side = _board.GetTile(source, turned)
        where side is not null && Gravity(side, reversed: false).Contains(direction) // pieces from a tile with a different gravity would fall back there
        select side;

    private Direction[] Gravity(Tile tile, bool reversed) =>
        tile.IsReverseGravity() != reversed ? RiseDirections[tile.Index] : [.. tile.DropDirections];

    private bool CanFall(Tile source, Tile target) => source.CanDrop() && target.CanDropped() && !IsBelow(target, source);

    // Whether pieces fall from the target to the source, so that they can't fall the other way.
    private bool IsBelow(Tile target, Tile source) =>
        Tiles(target.IsReverseGravity() ? Rises : Drops, target).Contains(source);

    private IEnumerable<Tile>? ExitsOf(Tile tile) => tile.GetEntity(Layer.PORTAL) is EntrancePortal entrance
        ? _board.Tiles.Where(other => other.GetEntity(Layer.PORTAL) is ExitPortal exit && entrance.CheckTarget(exit))
        : null;

    private IEnumerable<Tile>? EntrancesOf(Tile tile) => tile.GetEntity(Layer.PORTAL) is ExitPortal exit
        ? _board.Tiles.Where(other => other.GetEntity(Layer.PORTAL) is EntrancePortal entrance && entrance.CheckTarget(exit))
        : null;

    private IEnumerable<Tile> Towards(Tile tile, IEnumerable<Direction> directions) =>
        directions.Select(direction => _board.GetTile(tile, direction)).OfType<Tile>();

    private IEnumerable<Tile> Tiles(int[][] links, Tile tile) => links[tile.Index].Select(index => _board.Tiles[index]);
}
