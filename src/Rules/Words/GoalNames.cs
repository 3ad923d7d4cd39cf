namespace Custom;

/// <summary>Names of goals for level designers.</summary>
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

    // Returns the entity's name without the number of hits that it needs.
    private static string NameOf(Entity entity)
    {
        var copy = entity is FillColorPiece jar ? jar.AlmostFilled() : entity.Clone();
        if (copy.GetParameter() is IDurabilityParameter durable) durable.Durability = 1;
        return EntityNames.Of(copy);
    }

    private static string LowerNameOf(Entity entity) => NameOf(entity).ToLowerInvariant();
}
