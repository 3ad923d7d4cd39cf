namespace Dovudaz;

/// <summary>Checks that entities are placed where they are allowed and can be reached.</summary>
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
            if (tile.HasCreator() && tile.Entities.Count != 1) result.AddError("A source of pieces must be alone on its tile.", tile);
        }
    }

    public static void CheckHoles(IGameController level, LevelVerifyResult result)
    {
        foreach (var tile in level.Tiles.Where(tile => !tile.Visible))
        {
            foreach (var entity in tile.Entities)
            {
                if (!entity.IsCreator() && entity.Index is not (EntityIndex.TOP_WALL or EntityIndex.RIGHT_WALL))
                    result.AddError("This is on a tile that isn't open: {thing}", tile, entity);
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
                    result.AddError("A boss can't share its tile with this: {thing}", tile, entity);
            }
        }
    }

    public static void CheckLockOrder(IGameController level, LevelVerifyResult result)
    {
        HashSet<int> orders = [];
        foreach (var tile in level.Tiles)
        {
            if (tile.GetEntity<CollectColorLock>() is { } collector && tile.IsRootInRect(collector) && !orders.Add(collector.Order))
                result.AddError("Another collecting lock has the same order.", tile);
        }
    }

    public static void CheckCovers(IGameController level, LevelVerifyResult result)
    {
        foreach (var tile in level.Tiles)
        {
            if (tile.HasEntity(EntityIndex.DURABLE_COVER) && !tile.HasEntity(EntityIndex.NORMAL_PIECE))
                result.AddError("A bubble can cover only a fruit.", tile);
        }
    }

    public static void CheckShades(IGameController level, LevelVerifyResult result)
    {
        foreach (var tile in level.Tiles)
        {
            if (tile.HasLayer(Layer.SHADE) && Array.Exists(NeverShaded, tile.HasEntity))
                result.AddError("The object on this tile can't have a cookie beneath it.", tile);
        }
    }

    /// <summary>Warns about shades, called cookies in the editor, that are hidden or can't be hit because of what lies on them.</summary>
    public static void CheckCookies(IGameController level, LevelVerifyResult result)
    {
        foreach (var tile in level.Tiles.Where(tile => tile.HasLayer(Layer.SHADE)))
        {
            if (tile.Piece is { } piece && !piece.CanMove() && !piece.CanDestroy())
                result.AddWarning("No hit reaches the cookie beneath this: {thing}", tile, piece);
            else if (tile.HasLayer(Layer.CONVEYOR))
                result.AddWarning("The belt hides the cookie beneath it.", tile);
        }
    }

    /// <summary>Finds groups of lanterns that never disappear. A group disappears when its last lantern is lit.</summary>
    public static void CheckLanterns(IGameController level, LevelVerifyResult result)
    {
        var groups = level.Tiles.FindAll(tile => tile.HasEntity(EntityIndex.TURN_ON_PIECE)).ToLookup(tile => tile.GetEntity<TurnOnPiece>()!.Group);
        var removableCount = groups.Where(group => !IsLit(group)).Sum(group => group.Count());
        var isGoalUnreachable = level.Missions.Exists(mission =>
            mission is { MissionEntity: TurnOnPiece, Index: MissionIndex.DESTROY_ENTITY or MissionIndex.ELIMINATE_ENTITY }
            && mission.InitialGoalCount > removableCount);
        foreach (var group in groups.Where(IsLit))
        {
            const string Fault = "All lanterns of this group are lit from the start, so they never disappear.";
            if (isGoalUnreachable) result.AddError(Fault, group.First());
            else result.AddWarning(Fault, group.First());
        }

        static bool IsLit(IEnumerable<Tile> group) => group.All(tile => tile.GetEntity<TurnOnPiece>()!.Durability < 1);
    }
}
