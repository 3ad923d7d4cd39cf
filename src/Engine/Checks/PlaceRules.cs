namespace Dovudaz;

/// <summary>What may lie where.</summary>
internal static class PlaceRules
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
            if (tile.HasCreator() && tile.Entities.Count != 1) result.AddError($"Creator가 있는 타일에 다른 장치가 있습니다.({tile})");
        }
    }

    public static void CheckHoles(IGameController level, LevelVerifyResult result)
    {
        foreach (var tile in level.Tiles.Where(tile => !tile.Visible))
        {
            foreach (var entity in tile.Entities)
            {
                if (!entity.IsCreator() && entity.Index is not (EntityIndex.TOP_WALL or EntityIndex.RIGHT_WALL))
                    result.AddError($"Insivible 타일에 다른 장치가 있습니다.({tile}, {entity})");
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
                    result.AddError($"[Tile({tile.X},{tile.Y})] 보스장치와 {entity.Index} 장치는 같은 타일에 배치될 수 없습니다.");
            }
        }
    }

    public static void CheckLockOrder(IGameController level, LevelVerifyResult result)
    {
        HashSet<int> orders = [];
        foreach (var tile in level.Tiles)
        {
            if (tile.GetEntity<CollectColorLock>() is { } own && tile.IsRootInRect(own) && !orders.Add(own.Order))
                result.AddError($"CollectColorLock: 중복되는 Order가 있습니다. ({tile})");
        }
    }

    public static void CheckCovers(IGameController level, LevelVerifyResult result)
    {
        foreach (var tile in level.Tiles)
        {
            if (tile.HasEntity(EntityIndex.DURABLE_COVER) && !tile.HasEntity(EntityIndex.NORMAL_PIECE))
                result.AddError($"DURABLE_COVER가 겹칠 수 없는 장치와 같은 타일에 배치되어 있습니다. ({tile})");
        }
    }

    public static void CheckShades(IGameController level, LevelVerifyResult result)
    {
        foreach (var tile in level.Tiles)
        {
            if (tile.HasLayer(Layer.SHADE) && Array.Exists(NeverShaded, tile.HasEntity))
                result.AddError($"Tile({tile.X},{tile.Y})가 shade가 설치될 수 없는 곳에 shade가 있습니다. 확인해주세요.");
        }
    }
}
