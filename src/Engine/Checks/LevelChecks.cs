namespace Dovudaz;

/// <summary>All checks for levels that the engine provides. Each game chooses which ones it uses.</summary>
public static class LevelChecks
{
    public static readonly ILevelVerify
        DestroyEntityMissionVerify = new Rule(nameof(DestroyEntityMissionVerify), GoalChecks.CheckDestroyed),
        HitEntityMissionVerify = new Rule(nameof(HitEntityMissionVerify), GoalChecks.CheckHit),
        FillEntityMissionVerify = new Rule(nameof(FillEntityMissionVerify), GoalChecks.CheckFilled),
        MissionDifferenceVerify = new Rule(nameof(MissionDifferenceVerify), GoalChecks.CheckDuplicates),
        PuzzleVerify = new Rule(nameof(PuzzleVerify), GoalChecks.CheckPuzzles),
        GoalNeedsVerify = new Rule(nameof(GoalNeedsVerify), GoalChecks.CheckNeeds),
        PortalVerify = new Rule(nameof(PortalVerify), PathChecks.CheckPortals),
        FallVerify = new Rule(nameof(FallVerify), PathChecks.CheckFalls),
        FeedVerify = new Rule(nameof(FeedVerify), PathChecks.CheckFeeds),
        PathEntityVerify = new Rule(nameof(PathEntityVerify), PathChecks.CheckPaths),
        CreatorVerify = new Rule(nameof(CreatorVerify), PlaceChecks.CheckCreators),
        InvisibleTileVerify = new Rule(nameof(InvisibleTileVerify), PlaceChecks.CheckHoles),
        BossPieceOverlapVerify = new Rule(nameof(BossPieceOverlapVerify), PlaceChecks.CheckBosses),
        CollectColorLockVerify = new Rule(nameof(CollectColorLockVerify), PlaceChecks.CheckLockOrder),
        DurableCoverVerify = new Rule(nameof(DurableCoverVerify), PlaceChecks.CheckCovers),
        ShadePlacementVerify = new Rule(nameof(ShadePlacementVerify), PlaceChecks.CheckShades),
        CookieVerify = new Rule(nameof(CookieVerify), PlaceChecks.CheckCookies),
        LanternVerify = new Rule(nameof(LanternVerify), PlaceChecks.CheckLanterns),
        ColorVerify = new Rule(nameof(ColorVerify), SettingChecks.CheckColors),
        PermanentPieceSpreaderVerify = new Rule(nameof(PermanentPieceSpreaderVerify), SettingChecks.CheckSpreader),
        TimeBombPieceCreationVerify = new Rule(nameof(TimeBombPieceCreationVerify), SettingChecks.CheckNewTimeBombs),
        TimeBombCountVerify = new Rule(nameof(TimeBombCountVerify), SettingChecks.CheckTimeBombCounts),
        MysteryPieceVerify = new Rule(nameof(MysteryPieceVerify), SettingChecks.CheckMysteries),
        CameraVerify = new Rule(nameof(CameraVerify), SettingChecks.CheckAreas),
        CameraMissionVerify = new Rule(nameof(CameraMissionVerify), GoalChecks.CheckAreas),
        ScoreVerify = new Rule(nameof(ScoreVerify), SettingChecks.CheckScores);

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
