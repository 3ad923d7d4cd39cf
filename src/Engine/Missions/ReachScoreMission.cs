namespace Dovudaz;

/// <summary>Reach a score: that of the first star unless the level says otherwise.</summary>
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

/// <summary>The picture of a score goal; it never lies on a board.</summary>
public class ScoreDisplayerEntity()
    : EntityWithParameter<ZeroParameter>(EntityIndex.SCORE_DISPLAYER, Layer.NONE, new(), Nature.None);
