namespace Dovudaz;

/// <summary>Checks the paths of falling pieces, and paths drawn on the board.</summary>
internal static class PathChecks
{
    private const int MaxFallLength = 1002;

    public static void CheckPortals(IGameController level, LevelVerifyResult result)
    {
        var portals = level.Tiles.FindAll(tile => tile.GetEntity<Portal>() is EntrancePortal or ExitPortal);
        if (portals.Find(tile => tile.GetEntity<EntrancePortal>() is not null && FallsForever(tile)) is { } loop)
            result.AddError("Portal infinite loop!!", loop);

        var pairs = portals.GroupBy(tile => tile.GetEntity<Portal>()!.TargetIndex).ToArray();
        foreach (var pair in pairs)
        {
            if (pair.Count(tile => tile.GetEntity<EntrancePortal>() is not null) > 1)
                result.AddWarning($"Gate {pair.Key} has several entrances.", pair.Last());
            if (pair.Count(tile => tile.GetEntity<ExitPortal>() is not null) > 1)
                result.AddWarning($"Gate {pair.Key} has several exits.", pair.Last());
        }

        if (Array.Find(pairs, pair => pair.Count() != 2) is { } incomplete)
            result.AddWarning($"Gate {incomplete.Key} must have one entrance and one exit.", incomplete.First());
        foreach (var tile in level.Tiles)
        {
            if (tile.HasLayer(Layer.PORTAL) && tile.DropDirections.Count > 1)
                result.AddError("Pieces must leave a tile with a gate in only one direction.", tile);
        }
    }

    /// <summary>Finds loops in which pieces would fall forever. Loops through portals are found by <see cref="CheckPortals"/>.</summary>
    public static void CheckFalls(IGameController level, LevelVerifyResult result)
    {
        if (level.Tiles.Find(tile => IsFedBy(tile, tile, [])) is { } loop)
            result.AddError("Pieces fall in a loop and may never stop.", loop);
    }

    private static bool IsFedBy(Tile tile, Tile source, HashSet<Tile> seen) =>
        !tile.HasLayer(Layer.PORTAL) && seen.Add(tile)
        && tile.GravityRiseDirectionTiles.ToList().Concat(tile.SideSources.ToList()).Any(above => above == source || IsFedBy(above, source, seen));

    /// <summary>Checks that new pieces reach all tiles where pieces are matched or destroyed.</summary>
    public static void CheckFeeds(IGameController level, LevelVerifyResult result)
    {
        HashSet<Tile> fed = [.. level.Tiles.Where(tile => tile.HasCreator())];
        if (fed.Count == 0) return; // without creators, the level is meant to run out of pieces
        while (level.Tiles.FindAll(tile => !fed.Contains(tile) && Sources(tile).Any(fed.Contains)) is [_, ..] next) fed.UnionWith(next);
        foreach (var tile in level.Tiles)
        {
            if (tile.Visible && tile.Piece?.CanMove() == true && !fed.Contains(tile))
                result.AddWarning("No new pieces fall here.", tile);
            if (tile.GetEntity<BaseEatColorEntity>() is { } eater && !TilesAbove(tile, eater).Any(above => fed.Contains(above) && !above.HasCreator()))
                result.AddWarning("Fruits never reach the tile above this: {thing}", tile, eater);
        }

        static IEnumerable<Tile> Sources(Tile tile) =>
            tile.GravityRiseDirectionTiles.ToList().Concat(tile.SideSources.ToList())
                .Where(source => !WallChecker.HasWall(source, tile) && !IsBlocked(source));

        static IEnumerable<Tile> TilesAbove(Tile tile, BaseEatColorEntity eater) =>
            eater is EatColorPanel ? tile.GravityRiseDirectionTiles.ToList() : tile.Up is { Visible: true } upper ? [upper] : [];

        // The tile has a piece that can neither move nor be destroyed, so no other piece can fall through the tile.
        static bool IsBlocked(Tile tile) => tile.Piece is { } piece && !piece.IsCreator() && !piece.CanMove() && !piece.CanDestroy();
    }

    public static void CheckPaths(IGameController level, LevelVerifyResult result)
    {
        HashSet<Entity> seen = [];
        foreach (var tile in level.Tiles)
        {
            foreach (var entity in tile.Entities.ToArray())
            {
                if (entity is not IPath || seen.Contains(entity)) continue;
                if (!Reaches(level, tile, entity.Layer, PathType.BEGIN, path => path.Input, seen)
                    || !Reaches(level, tile, entity.Layer, PathType.END, path => path.Output, seen))
                    result.AddError("This has no beginning or no end: {thing}", tile, entity);
            }
        }
    }

    private static bool FallsForever(Tile tile)
    {
        for (var step = 0; step < MaxFallLength; step++)
        {
            if (tile.DropDirectionTiles.FirstOrDefault() is not { } below) return false;
            tile = below;
        }

        return true;
    }

    private static bool Reaches(IGameController level, Tile start, Layer layer, PathType end, Func<IPath, Direction> next, HashSet<Entity> seen)
    {
        HashSet<Tile> visited = [];
        for (var tile = start; tile?.GetEntity(layer) is IPath path && visited.Add(tile); tile = level.GetTile(tile, next(path)))
        {
            seen.Add((Entity)path);
            if (path.Type == end || path.Type == PathType.SINGLE) return true;
        }

        return false;
    }
}
