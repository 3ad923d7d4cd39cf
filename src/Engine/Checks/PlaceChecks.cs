namespace Dovudaz;

/// <summary>What may lie where.</summary>
internal static class PlaceChecks
{
    private static readonly EntityIndex[] NeverShaded =
    [
        EntityIndex.CREATOR_PIECE, EntityIndex.MAKE_GROW_PIECE, EntityIndex.GENERATE_GROW_PIECE, EntityIndex.PERMANENT_ROAD,
        EntityIndex.PERMANENT_BLOCKER_PIECE, EntityIndex.PERMANENT_PIECE_SPREADER, EntityIndex.PERMANENT_NORMAL_PIECE_SPREADER,
    ];

    public static void CheckCreators(IGameController level, LevelVerifyResult result)
    {
        foreach (var tile in level.Tiles)
        {
            if (tile.HasCreator() && tile.Entities.Count != 1) result.AddError($"Something else lies on the tile of a creator. ({tile})");
        }
    }

    public static void CheckHoles(IGameController level, LevelVerifyResult result)
    {
        foreach (var tile in level.Tiles.Where(tile => !tile.Visible))
        {
            foreach (var entity in tile.Entities)
            {
                if (!entity.IsCreator() && entity.Index is not (EntityIndex.TOP_WALL or EntityIndex.RIGHT_WALL))
                    result.AddError($"Something lies on an invisible tile. ({tile}, {entity})");
            }
        }
    }

    public static void CheckBosses(IGameController level, LevelVerifyResult result)
    {
        foreach (var tile in level.Tiles.Where(tile => tile.HasEntity(EntityIndex.BOSS_PIECE)))
        {
            foreach (var entity in tile.Entities)
            {
                if (entity.Index != EntityIndex.BOSS_PIECE && entity.PreventBossMove())
                    result.AddError($"[Tile({tile.X},{tile.Y})] A boss can't share its tile with {entity.Index}.");
            }
        }
    }

    public static void CheckLockOrder(IGameController level, LevelVerifyResult result)
    {
        HashSet<int> orders = [];
        foreach (var tile in level.Tiles)
        {
            if (tile.GetEntity<CollectColorLock>() is { } own && tile.IsRootInRect(own) && !orders.Add(own.Order))
                result.AddError($"CollectColorLock: another one has the same order. ({tile})");
        }
    }

    public static void CheckCovers(IGameController level, LevelVerifyResult result)
    {
        foreach (var tile in level.Tiles)
        {
            if (tile.HasEntity(EntityIndex.DURABLE_COVER) && !tile.HasEntity(EntityIndex.NORMAL_PIECE))
                result.AddError($"DURABLE_COVER lies over something that it can't cover. ({tile})");
        }
    }

    public static void CheckShades(IGameController level, LevelVerifyResult result)
    {
        foreach (var tile in level.Tiles)
        {
            if (tile.HasLayer(Layer.SHADE) && Array.Exists(NeverShaded, tile.HasEntity))
                result.AddError($"Tile({tile.X},{tile.Y}) can't have a shade.");
        }
    }
}
