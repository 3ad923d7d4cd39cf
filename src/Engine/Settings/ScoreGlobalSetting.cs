namespace Dovudaz;

/// <summary>Scores needed for the stars, set by the level or calculated from its goals and moves.</summary>
public class ScoreGlobalSetting(IGameInitializer initializer) : GlobalSettingWithParameter<ScoreParameter>(
    GlobalSettingIndex.SCORE, initializer, new() { Scores = [.. new int[initializer.ScoreCount]] })
{
    private const int HitsPerMove = 3;

    /// <summary>Score needed for a number of stars; 0 if there is no such star.</summary>
    public int GetScore(int star) => Parameter.Scores?.ElementAtOrDefault(star - 1) ?? 0;

    public static int GetMissionScore(IGameController controller) =>
        controller.Missions.Sum(mission => mission is null or ReachScoreMission ? 0 : mission.GetTotalScore());

    public override void AfterInitialize(IGameController controller)
    {
        if (Parameter.IsAuto) CalculateScore(controller);
    }

    public virtual void CalculateScore(IGameController controller)
    {
        var moves = controller.GetAllowedMove();
        var first = GetMissionScore(controller) + EntityScoreManager.GetHitScore(EntityIndex.NORMAL_PIECE) * moves * HitsPerMove;
        var bonus = ScoreVariableManager.GetValue(ScoreVariableKey.BonusScore) * moves;
        Parameter.Scores =
        [
            first,
            first + (int)Math.Round((double)(ScoreVariableManager.GetValue(ScoreVariableKey.StarCriteria2) * bonus)),
            first + (int)Math.Round((double)(ScoreVariableManager.GetValue(ScoreVariableKey.StarCriteria3) * bonus)),
        ];
    }
}
