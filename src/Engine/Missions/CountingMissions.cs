/*
 * Each mission overrides the callback of the event it counts and hands the tile and entity to the
 * inherited Achieve, whose result goes back to the caller.
 */
namespace Dovudaz;

// Goals that count one type of event, such as hit or destroyed entities.

public class DestroyEntityMission(Entity missionEntity)
    : MissionWithGoal<GoalParameter>(MissionIndex.DESTROY_ENTITY, missionEntity, new())
{
    public override MissionResult OnDestroyEntity(Tile tile, Entity entity) => Achieve(tile, entity);
}

public class HitEntityMission(Entity missionEntity) : MissionWithGoal<GoalParameter>(MissionIndex.HIT_ENTITY, missionEntity, new())
{
    public override MissionResult OnHitEntity(Tile tile, Entity entity) => Achieve(tile, entity);

    /// <summary>
    /// A HitScore of 10 and an initial goal of 12 give 120.
    /// </summary>
    public override int GetTotalScore() => MissionEntity.HitScore * InitialGoalCount;

    /// <summary>
    /// An entity with durability 3 counts as 3, one without durability as 1.
    /// </summary>
    protected override int GetMissionCountByEntity(Entity entity) => entity is IDurability durable ? durable.Durability : 1;
}

/// <summary>Goal: cover a number of tiles with an entity.</summary>
public class FillEntityMission(Entity missionEntity) : MissionWithGoal<GoalParameter>(MissionIndex.FILL_ENTITY, missionEntity, new())
{
    public override MissionResult OnCreateEntity(Tile tile, Entity entity) => Achieve(tile, entity);

    /// <summary>
    /// Counts the tiles in Tiles that accept the mission's entity, without using the controller; 0
    /// if none does.
    /// </summary>
    public override int GetAutoCalculatedGoalCount(IGameController controller) => Tiles.Count(MissionEntity.CanCreateOnTile);
}
