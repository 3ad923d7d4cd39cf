namespace Dovudaz;

/// <summary>All that the engine can check. Each game lists what it wants.</summary>
public static class LevelRules
{
    public static readonly ILevelVerify
        DestroyEntityMissionVerify = new Rule(nameof(DestroyEntityMissionVerify), GoalRules.CheckDestroyed),
        HitEntityMissionVerify = new Rule(nameof(HitEntityMissionVerify), GoalRules.CheckHit),
        FillEntityMissionVerify = new Rule(nameof(FillEntityMissionVerify), GoalRules.CheckFilled),
        PuzzleVerify = new Rule(nameof(PuzzleVerify), GoalRules.CheckPuzzles),
        PortalVerify = new Rule(nameof(PortalVerify), PathRules.CheckPortals),
        FallVerify = new Rule(nameof(FallVerify), PathRules.CheckFalls),
        PathEntityVerify = new Rule(nameof(PathEntityVerify), PathRules.CheckPaths),
        CreatorVerify = new Rule(nameof(CreatorVerify), PlaceRules.CheckCreators),
        InvisibleTileVerify = new Rule(nameof(InvisibleTileVerify), PlaceRules.CheckHoles),
        BossPieceOverlapVerify = new Rule(nameof(BossPieceOverlapVerify), PlaceRules.CheckBosses),
        CollectColorLockVerify = new Rule(nameof(CollectColorLockVerify), PlaceRules.CheckLockOrder),
        DurableCoverVerify = new Rule(nameof(DurableCoverVerify), PlaceRules.CheckCovers),
        ShadePlacementVerify = new Rule(nameof(ShadePlacementVerify), PlaceRules.CheckShades),
        ColorVerify = new Rule(nameof(ColorVerify), SettingRules.CheckColors),
        PermanentPieceSpreaderVerify = new Rule(nameof(PermanentPieceSpreaderVerify), SettingRules.CheckSpreader),
        TimeBombPieceCreationVerify = new Rule(nameof(TimeBombPieceCreationVerify), SettingRules.CheckNewTimeBombs),
        TimeBombCountVerify = new Rule(nameof(TimeBombCountVerify), SettingRules.CheckTimeBombCounts),
        MysteryPieceVerify = new Rule(nameof(MysteryPieceVerify), SettingRules.CheckMysteries),
        ScoreVerify = new Rule(nameof(ScoreVerify), SettingRules.CheckScores);

    private sealed record Rule(string Name, Action<IGameController, LevelVerifyResult> Check) : ILevelVerify
    {
        public LevelVerifyResult CheckLevel(IGameController controller)
        {
            var result = new LevelVerifyResult();
            Check(controller, result);
            return result;
        }
    }
}
