namespace Custom;

/// <summary>What designers call a goal.</summary>
internal static class GoalNames
{
    public static string Of(Mission? goal) => goal switch
    {
        null => "No goal",
        MergeSpecialPieceMission merge => $"{EntityNames.Of(merge.MissionEntity)} + {LowerNameOf(merge.Parameter.Entity!)}",
        FillEntityMission => $"{EntityNames.Of(goal.MissionEntity)} everywhere",
        HitEntityMission => $"Hits on {LowerNameOf(goal.MissionEntity)}",
        EliminateEntityMission => $"All: {LowerNameOf(goal.MissionEntity)}",
        ReachScoreMission => "Score",
        _ => EntityNames.Of(goal.MissionEntity),
    };

    private static string LowerNameOf(Entity entity) => EntityNames.Of(entity).ToLowerInvariant();
}
