namespace Dovudaz;

// Goals that count one thing that happens to entities.

/// <summary>Destroy a number of something.</summary>
public class DestroyEntityMission(Entity missionEntity)
    : MissionWithGoal<GoalParameter>(MissionIndex.DESTROY_ENTITY, missionEntity, new())
{
    public override MissionResult OnDestroyEntity(Tile tile, Entity entity) => Achieve(tile, entity);
}

/// <summary>Hit something a number of times.</summary>
public class HitEntityMission(Entity missionEntity) : MissionWithGoal<GoalParameter>(MissionIndex.HIT_ENTITY, missionEntity, new())
{
    public override MissionResult OnHitEntity(Tile tile, Entity entity) => Achieve(tile, entity);

    public override int GetTotalScore() => MissionEntity.HitScore * InitialGoalCount;

    protected override int GetMissionCountByEntity(Entity entity) => entity is IDurability durable ? durable.Durability : 1;
}

/// <summary>Lay something on a number of tiles.</summary>
public class FillEntityMission(Entity missionEntity) : MissionWithGoal<GoalParameter>(MissionIndex.FILL_ENTITY, missionEntity, new())
{
    public override MissionResult OnCreateEntity(Tile tile, Entity entity) => Achieve(tile, entity);

    public override int GetAutoCalculatedGoalCount(IGameController controller) => Tiles.Count(MissionEntity.CanCreateOnTile);
}
