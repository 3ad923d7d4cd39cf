namespace Dovudaz;

/// <summary>Whether ways across the board lead somewhere.</summary>
internal static class PathChecks
{
    private const int LongestFall = 1002;

    public static void CheckPortals(IGameController level, LevelVerifyResult result)
    {
        var portals = level.Tiles.Select(tile => tile.GetEntity<Portal>()).OfType<Portal>()
            .Where(portal => portal is EntrancePortal or ExitPortal).ToList();
        if (level.Tiles.Exists(tile => tile.GetEntity<EntrancePortal>() is not null && FallsForEver(tile))) result.AddError("Portal infinite loop!!");

        foreach (var pair in portals.GroupBy(portal => portal.TargetIndex))
        {
            if (pair.Count(portal => portal is EntrancePortal) > 1) result.AddWarning($"Several portals lead into {pair.Key}.");
            if (pair.Count(portal => portal is ExitPortal) > 1) result.AddWarning($"Several portals lead out of {pair.Key}.");
        }

        if (portals.GroupBy(portal => portal.TargetIndex).Any(pair => pair.Count() != 2)) result.AddWarning("Not all portals are pairs.");
        foreach (var tile in level.Tiles)
        {
            if (tile.HasLayer(Layer.PORTAL) && tile.DropDirections.Count > 1)
                result.AddError($"The portal on tile {tile.Index} drops into several directions.");
        }
    }

    /// <summary>Whether pieces could go round and round. Rings through portals are found by <see cref="CheckPortals"/>.</summary>
    public static void CheckFalls(IGameController level, LevelVerifyResult result)
    {
        if (level.Tiles.Find(tile => IsFedBy(tile, tile, [])) is { } ring)
            result.AddError($"[Tile({ring.X},{ring.Y})] Pieces fall in a ring and may never come to rest.");
    }

    private static bool IsFedBy(Tile tile, Tile source, HashSet<Tile> seen) =>
        !tile.HasLayer(Layer.PORTAL) && seen.Add(tile)
        && tile.GravityRiseDirectionTiles.ToList().Concat(tile.SideSources.ToList()).Any(above => above == source || IsFedBy(above, source, seen));

    /// <summary>Whether new pieces reach every place from which fruits go away.</summary>
    public static void CheckFeeds(IGameController level, LevelVerifyResult result)
    {
        HashSet<Tile> fed = [.. level.Tiles.Where(tile => tile.HasCreator())];
        if (fed.Count == 0) return; // the board is meant to be eaten up
        while (level.Tiles.FindAll(tile => !fed.Contains(tile) && Sources(tile).Any(fed.Contains)) is [_, ..] next) fed.UnionWith(next);
        foreach (var tile in level.Tiles)
        {
            if (tile.Visible && tile.Piece?.CanMove() == true && !fed.Contains(tile))
                result.AddWarning($"[Tile({tile.X},{tile.Y})] No new pieces fall here.");
        }

        static IEnumerable<Tile> Sources(Tile tile) =>
            tile.GravityRiseDirectionTiles.ToList().Concat(tile.SideSources.ToList()).Where(source => !WallChecker.HasWall(source, tile));
    }

    public static void CheckPaths(IGameController level, LevelVerifyResult result)
    {
        HashSet<Tile> seen = [];
        foreach (var tile in level.Tiles)
        {
            if (tile.GetEntity<IPath>() is null || seen.Contains(tile)) continue;
            if (!Reaches(level, tile, PathType.BEGIN, path => path.Input, seen) || !Reaches(level, tile, PathType.END, path => path.Output, seen))
                result.AddError($"[Tile({tile.X},{tile.Y})] The path is broken.");
        }
    }

    private static bool FallsForEver(Tile tile)
    {
        for (var step = 0; step < LongestFall; step++)
        {
            if (tile.DropDirectionTiles.FirstOrDefault() is not { } below) return false;
            tile = below;
        }

        return true;
    }

    private static bool Reaches(IGameController level, Tile start, PathType end, Func<IPath, Direction> next, HashSet<Tile> seen)
    {
        HashSet<Tile> way = [];
        for (var tile = start; tile?.GetEntity<IPath>() is { } path && way.Add(tile); tile = level.GetTile(tile, next(path)))
        {
            seen.Add(tile);
            if (path.Type == end || path.Type == PathType.SINGLE) return true;
        }

        return false;
    }
}
