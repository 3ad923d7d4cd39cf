namespace Custom;

/// <summary>What designers call a goal.</summary>
public static class GoalNames
{
    public static string Of(Mission? goal) => goal switch
    {
        null => "No goal",
        MergeSpecialPieceMission merge => $"{NameOf(merge.MissionEntity)} + {LowerNameOf(merge.Parameter.Entity!)}",
        FillEntityMission => $"{NameOf(goal.MissionEntity)} everywhere",
        HitEntityMission => $"Hits on {LowerNameOf(goal.MissionEntity)}",
        EliminateEntityMission => $"All: {LowerNameOf(goal.MissionEntity)}",
        ReachScoreMission => "Score",
        _ => NameOf(goal.MissionEntity),
    };

    // However many hits it takes.
    private static string NameOf(Entity entity)
    {
        var one = entity is FillColorPiece jar ? jar.Filled() : entity.Clone();
        if (one.GetParameter() is IDurabilityParameter durable) durable.Durability = 1;
        return EntityNames.Of(one);
    }

    private static string LowerNameOf(Entity entity) => NameOf(entity).ToLowerInvariant();
}
