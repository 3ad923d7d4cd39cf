namespace Dovudaz;

/// <summary>Goal: remove all entities of one type. The remaining ones are counted on the board.</summary>
public class EliminateEntityMission(Entity missionEntity, MissionIndex index = MissionIndex.ELIMINATE_ENTITY)
    : MissionWithParameter<ZeroParameter>(index, missionEntity, new())
{
    public override int GetRemainCount(IGameController controller)
    {
        var count = 0;
        foreach (var tile in Tiles) count += CountOn(tile);
        return count;
    }

    public override MissionResult OnCreateEntity(Tile tile, Entity entity) =>
        IsValid(tile, entity) ? MissionResult.CHANGED : MissionResult.NONE;

    public override MissionResult OnDestroyEntity(Tile tile, Entity entity) =>
        IsValid(tile, entity) ? MissionResult.ACHIEVED : MissionResult.NONE;

    protected virtual int CountOn(Tile tile) => FindOn(tile) is null ? 0 : 1;

    /// <summary>Finds an entity of the goal on the tile, even if it is temporarily hidden.</summary>
    protected Entity? FindOn(Tile tile)
    {
        foreach (var entity in tile.Entities)
        {
            if (entity.IsAchievableMission(tile, MissionEntity)) return entity;
        }

        foreach (var entity in tile.HideEntities)
        {
            if (entity.IsAchievableMission(tile, MissionEntity)) return entity;
        }

        return null;
    }
}

/// <summary>Goal: remove all entities of one type. Counts the remaining hits.</summary>
public class EliminateDurabilityEntityMission(Entity missionEntity)
    : EliminateEntityMission(missionEntity, MissionIndex.ELIMINATE_DURABILITY_ENTITY)
{
    public override MissionResult OnHitEntity(Tile tile, Entity entity) =>
        IsValid(tile, entity) ? MissionResult.ACHIEVED : MissionResult.NONE;

    public override MissionResult OnDestroyEntity(Tile tile, Entity entity) => MissionResult.NONE;

    public override int GetTotalScore() => MissionEntity.HitScore * InitialGoalCount;

    protected override int CountOn(Tile tile) => FindOn(tile) is IDurability durable ? durable.Durability : 0;
}
