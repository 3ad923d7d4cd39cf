namespace Dovudaz;

/// <summary>Whether the goals of a level can be reached.</summary>
internal static class GoalChecks
{
    public static void CheckDestroyed(IGameController level, LevelVerifyResult result)
    {
        foreach (var mission in level.Missions.OfType<DestroyEntityMission>())
        {
            var wanted = mission.MissionEntity;
            if (IsMadeByPlayers(wanted) || LevelVerifyUtility.IsSpread(level, thrown => thrown.Index == wanted.Index) || IsMystery(level, wanted)) continue;
            if (CountAvailable(level, wanted) < mission.InitialGoalCount && !LevelVerifyUtility.IsSpawnable(level, wanted))
                result.AddError($"The goal asks for more than lies on the board, and no creator makes any: {wanted.Index}");
        }
    }

    public static void CheckHit(IGameController level, LevelVerifyResult result)
    {
        foreach (var mission in level.Missions.OfType<HitEntityMission>())
        {
            if (CountHits(level, mission.MissionEntity) < mission.InitialGoalCount && !LevelVerifyUtility.IsSpawnable(level, mission.MissionEntity))
                result.AddError($"The goal asks for more hits than the board can take: {mission.MissionEntity.Index}");
        }
    }

    public static void CheckFilled(IGameController level, LevelVerifyResult result)
    {
        foreach (var mission in level.Missions.OfType<FillEntityMission>())
        {
            var goal = mission.Parameter.Goal;
            if (goal < 1 || level.Tiles.Count(mission.MissionEntity.CanCreateOnTile) < goal)
                result.AddError($"FillEntityMission error: {mission.MissionEntity.Index}");
        }
    }

    public static void CheckPuzzles(IGameController level, LevelVerifyResult result)
    {
        var isOnBoard = level.GetEntityCount(EntityIndex.PUZZLE) > 0;
        var isWanted = level.Missions.Exists(mission => mission?.MissionEntity is Puzzle);
        if (isWanted && !isOnBoard) result.AddError("There is a goal for puzzles, but none on the board.");
        if (isOnBoard && !isWanted) result.AddWarning("There are puzzles on the board, but no goal for them.");
    }

    public static void CheckDifferent(IGameController level, LevelVerifyResult result)
    {
        var goals = level.Missions.OfType<Mission>().ToArray();
        for (var i = 0; i < goals.Length; i++)
        {
            if (Array.Exists(goals[..i], other => CountSame(other, goals[i])))
                result.AddError($"Two goals can't be told apart, whatever counts for one counts for the other: {goals[i].MissionEntity.Index}");
        }

        static bool CountSame(Mission a, Mission b) =>
            a.Index == b.Index && a.IsValid(null, b.MissionEntity) && b.IsValid(null, a.MissionEntity);
    }

    private static bool IsMadeByPlayers(Entity entity) =>
        entity is NormalPiece or LinePiece or BombPiece or RainbowPiece or CrossPiece or FlyAwayPiece or GrowPiece;

    private static bool IsMystery(IGameController level, Entity wanted) =>
        level.GetEntityCount(EntityIndex.MYSTERY_PIECE) > 0
        && level.GetGlobalSetting<MysteryGlobalSetting>(GlobalSettingIndex.MYSTERY)?.Parameter.GeneratableEntities?
            .Exists(entry => entry.Probability > 0 && entry.Entity?.Index == wanted.Index) == true;

    /// <summary>Everything that can still become what is wanted counts too.</summary>
    private static int CountAvailable(IGameController level, Entity wanted)
    {
        var count = 0;
        foreach (var tile in level.Tiles)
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
            var entity = Array.Find(tile.Entities.ToArray(), own => own.CompareTo(wanted) == 0);
            if (entity is null || (entity is IRect rect && !tile.IsRootInRect(rect))) continue;
            if (entity is IDurability durable) hits += durable.Durability;
            else if (!entity.CanDestroy()) return int.MaxValue; // takes hits for ever
            else hits++;
        }

        return hits;
    }
}
