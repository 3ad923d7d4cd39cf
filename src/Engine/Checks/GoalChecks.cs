namespace Dovudaz;

/// <summary>Checks whether the goals of a level can be reached.</summary>
internal static class GoalChecks
{
    public static void CheckDestroyed(IGameController level, LevelVerifyResult result)
    {
        foreach (var mission in level.Missions.OfType<DestroyEntityMission>())
        {
            if (AsksForMoreThan(level.Tiles, mission, level))
                result.AddError("The goal asks for more than there is on the board: {thing}", thing: mission.MissionEntity);
            else if (FindEater(level, mission) is { } eater)
                result.AddWarning("A piece that a goal needs may be eaten here: {thing}", eater, mission.MissionEntity);
        }
    }

    /// <summary>Checks that the level has what its goals depend on, such as exits for treasures.</summary>
    public static void CheckNeeds(IGameController level, LevelVerifyResult result)
    {
        List<List<Tile>> areas = CameraGlobalSetting.SectionsOf(level) is { Count: > 0 } sections
            ? sections.ConvertAll(area => level.Tiles.FindAll(area.IsInsideCamera))
            : [level.Tiles];
        HashSet<Tile> reachable = [.. level.Tiles.Where(tile => tile.HasLayer(Layer.SPREAD))];
        foreach (var tiles in areas)
            if (tiles.Exists(reachable.Contains)) reachable.UnionWith(tiles); // the picnic cloth reaches another camera area only through tiles in both
        foreach (var mission in level.Missions.OfType<Mission>())
        {
            var wanted = mission.MissionEntity;
            if (wanted is TreasurePiece && level.GetEntityCount(EntityIndex.TREASURE_GOAL) == 0)
                result.AddError("The board has no exit for this: {thing}", thing: wanted);
            if (wanted is Spread && CountPlaces(reachable) < Math.Min(mission.InitialGoalCount, CountPlaces(level.Tiles)))
                result.AddError("This can only spread from a tile that already has it: {thing}", thing: wanted);
            if (Array.Find([wanted, (mission.GetParameter() as EntityAndGoalParameter)?.Entity], IsMissing) is { } missing)
                result.AddError("The board has none of these, and nothing creates them: {thing}", thing: missing);

            int CountPlaces(IEnumerable<Tile> tiles) => tiles.Count(wanted.CanCreateOnTile);
        }

        // Checks only crosses, because matches create all other special pieces in the main game.
        bool IsMissing(Entity? piece) => piece is CrossPiece && level.GetEntityCount(piece.Index) == 0
            && !level.Initializer.MatchConditions.Any(shape => shape is CrossMatchCondition)
            && !LevelVerifyUtility.IsSpawnable(level, piece) && !LevelVerifyUtility.IsMystery(level, piece);
    }

    /// <summary>Checks the areas of the camera. Players leave an area when its goals are complete, and never return.</summary>
    public static void CheckAreas(IGameController level, LevelVerifyResult result)
    {
        foreach (var area in CameraGlobalSetting.SectionsOf(level)?.SkipLast(1) ?? [])
        {
            var tiles = level.Tiles.FindAll(area.IsInsideCamera);
            var areaTile = tiles.Find(tile => tile.Visible);
            if (area.Missions.OfType<DestroyEntityMission>().FirstOrDefault(IsTrap) is { } trap)
                result.AddError("The goal of this camera area asks for more than the area has: {thing}", areaTile, trap.MissionEntity);
            else if (!area.Missions.Exists(mission => mission is not null))
                result.AddWarning("This camera area has no goal, so players leave it immediately.", areaTile);
            else if (area.Missions.OfType<DestroyEntityMission>().FirstOrDefault(MayFallOut) is { } falling)
                result.AddWarning("A goal of this camera area needs pieces that may fall out of it: {thing}", areaTile, falling.MissionEntity);

            // Whether the goal needs more pieces than there are. Movable pieces may still arrive from other areas.
            bool IsTrap(DestroyEntityMission mission) => AsksForMoreThan(mission.MissionEntity.CanMove() ? level.Tiles : tiles, mission, level);

            bool MayFallOut(DestroyEntityMission mission) => mission.MissionEntity.CanMove() && !CanAppear(level, mission.MissionEntity)
                && tiles.Exists(tile => tile.DropDirectionTiles.ToList().Exists(below => below.Visible && !area.IsInsideCamera(below)));
        }
    }

    public static void CheckHit(IGameController level, LevelVerifyResult result)
    {
        foreach (var mission in level.Missions.OfType<HitEntityMission>())
        {
            if (CountHits(level, mission.MissionEntity) < mission.InitialGoalCount && !LevelVerifyUtility.IsSpawnable(level, mission.MissionEntity))
                result.AddError("The goal asks for more hits than these can take: {thing}", thing: mission.MissionEntity);
        }
    }

    public static void CheckFilled(IGameController level, LevelVerifyResult result)
    {
        foreach (var mission in level.Missions.OfType<FillEntityMission>())
        {
            var goal = mission.Parameter.Goal;
            if (goal < 1 || level.Tiles.Count(mission.MissionEntity.CanCreateOnTile) < goal)
                result.AddError("FillEntityMission error: {thing}", thing: mission.MissionEntity);
        }
    }

    public static void CheckPuzzles(IGameController level, LevelVerifyResult result)
    {
        var tile = level.Tiles.Find(tile => tile.HasEntity(EntityIndex.PUZZLE));
        var isWanted = level.Missions.Exists(mission => mission?.MissionEntity is Puzzle);
        if (isWanted && tile is null) result.AddError("A goal asks for jigsaws, but the board has none.");
        if (tile is not null && !isWanted) result.AddWarning("No goal asks for this jigsaw.", tile);
    }

    public static void CheckDuplicates(IGameController level, LevelVerifyResult result)
    {
        var goals = level.Missions.OfType<Mission>().ToArray();
        for (var i = 0; i < goals.Length; i++)
        {
            if (Array.Exists(goals[..i], other => CountSame(other, goals[i])))
                result.AddError("Two goals count the same: {thing}", thing: goals[i].MissionEntity);
        }

        static bool CountSame(Mission a, Mission b) =>
            a.Index == b.Index && a.IsValid(null, b.MissionEntity) && b.IsValid(null, a.MissionEntity);
    }

    private static bool AsksForMoreThan(List<Tile> tiles, DestroyEntityMission mission, IGameController level) =>
        CountAvailable(tiles, mission.MissionEntity) < mission.InitialGoalCount && !CanAppear(level, mission.MissionEntity);

    /// <summary>The entity can appear during play.</summary>
    private static bool CanAppear(IGameController level, Entity wanted) =>
        IsMadeByPlayers(wanted) || LevelVerifyUtility.IsThrown(level, thrown => thrown.Index == wanted.Index)
        || LevelVerifyUtility.IsMystery(level, wanted) || LevelVerifyUtility.IsSpawnable(level, wanted);

    /// <summary>Finds a tile with an entity that may eat pieces that the goal needs.</summary>
    private static Tile? FindEater(IGameController level, DestroyEntityMission mission)
    {
        var wanted = mission.MissionEntity;
        if (CountAvailable(level.Tiles, wanted) > mission.InitialGoalCount || CanAppear(level, wanted)) return null;
        return level.Tiles.Find(tile => tile.GetEntity<BaseEatColorEntity>() is { } eater
            && level.Tiles.Exists(other => other.Piece is { } piece && piece.IsValidMission(other, wanted) && eater.MayEat(piece)));
    }

    private static bool IsMadeByPlayers(Entity entity) => LevelVerifyUtility.IsMadeByMatches(entity) || entity is GrowPiece;

    /// <summary>Counts the entities that the goal asks for, and those that other entities on the tiles can produce.</summary>
    private static int CountAvailable(List<Tile> tiles, Entity wanted)
    {
        var count = 0;
        foreach (var tile in tiles)
        {
            foreach (var entity in tile.Entities)
            {
                if (entity is IRect rect && !tile.IsRootInRect(rect)) continue;
                if (entity.IsAchievableMission(tile, wanted)) count++;
                else if (wanted is TreasurePiece && entity is DestroyWithSpreadTreasurePiece chest) count += chest.SpreadCount;
            }
        }

        return count;
    }

    private static int CountHits(IGameController level, Entity wanted)
    {
        var hits = 0;
        foreach (var tile in level.Tiles)
        {
            var entity = Array.Find(tile.Entities.ToArray(), other => other.CompareTo(wanted) == 0);
            if (entity is null || (entity is IRect rect && !tile.IsRootInRect(rect))) continue;
            if (entity is IDurability durable) hits += durable.Durability;
            else if (!entity.CanDestroy()) return int.MaxValue; // an indestructible entity can be hit any number of times
            else hits++;
        }

        return hits;
    }
}
