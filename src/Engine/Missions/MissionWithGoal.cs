namespace Dovudaz;

/// <summary>A goal with an adjustable count.</summary>
public interface ISetGoal
{
    void SetGoal(int value);
}

/// <summary>A goal that counts down from a number, which is set by the level or counted on the board.</summary>
public abstract class MissionWithGoal<T>(MissionIndex index, Entity missionEntity, T parameter)
    : MissionWithParameter<T>(index, missionEntity, parameter), ISetGoal where T : Parameter, IGoal
{
    public override void AfterInitialize(IGameController controller, IReadOnlyList<Tile> missionTiles)
    {
        base.AfterInitialize(controller, missionTiles);
        if (!Parameter.AutoCalculated) return;

        Parameter.Goal = GetAutoCalculatedGoalCount(controller);
        base.AfterInitialize(controller, missionTiles);
    }

    public override int GetRemainCount(IGameController controller) => Parameter.Goal;

    public void SetGoal(int value) => Parameter.Goal = value;

    public virtual int GetAutoCalculatedGoalCount(IGameController controller)
    {
        var count = 0;
        foreach (var tile in Tiles)
        {
            foreach (var entity in tile.Entities)
            {
                if (entity.IsAchievableMission(tile, MissionEntity)) count += GetMissionCountByEntity(entity);
            }
        }

        return count;
    }

    protected virtual int GetMissionCountByEntity(Entity entity) => 1;

    protected MissionResult Achieve(Tile tile, Entity entity)
    {
        if (Parameter.Goal < 1 || !IsValid(tile, entity)) return MissionResult.NONE;

        Parameter.Goal--;
        return MissionResult.ACHIEVED;
    }
}
