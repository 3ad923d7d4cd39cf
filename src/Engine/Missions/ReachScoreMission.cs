namespace Dovudaz;

/// <summary>Goal: reach a score. By default, this is the score of the first star.</summary>
public class ReachScoreMission() : MissionWithGoal<GoalParameter>(
    MissionIndex.REACH_TO_SCORE, new ScoreDisplayerEntity(), new() { AutoCalculated = true })
{
    public override bool IsValid(Tile? tile, Entity entity) => false;

    public MissionResult OnScore(int addedScore)
    {
        Parameter.Goal -= addedScore;
        return MissionResult.NONE;
    }

    public override int GetAutoCalculatedGoalCount(IGameController controller)
    {
        if (controller.GetGlobalSetting<ScoreGlobalSetting>(GlobalSettingIndex.SCORE) is not { } setting) return 0;

        setting.AfterInitialize(controller);
        return setting.GetScore(star: 1);
    }
}

/// <summary>Icon of a score goal. Never placed on a board.</summary>
public class ScoreDisplayerEntity()
    : EntityWithParameter<ZeroParameter>(EntityIndex.SCORE_DISPLAYER, Layer.NONE, new(), EntityRules.None);
