using static Dovudaz.MissionIndex;

namespace Custom;

/// <summary>
/// Small marks over the pictures of goals. Without one a goal asks to clear away what is seen; whoever has to make it is told so.
/// </summary>
internal static class GoalMarks
{
    private const string Nothing = "";

    private static readonly Dictionary<MissionIndex, string> Marks = new()
    {
        [DESTROY_ENTITY] = Nothing,
        [ELIMINATE_ENTITY] = Nothing,
        [ELIMINATE_DURABILITY_ENTITY] = Nothing,
        [HIT_ENTITY] = Nothing,
        [MERGE_SPECIAL_PIECE] = Nothing, // a picture for each pair: MergeGoals
        [REACH_TO_SCORE] = Nothing,
        [FILL_ENTITY] = "goal_make",
    };

    /// <summary>The name of its picture; empty if the goal needs none, null if nobody has thought of that kind.</summary>
    public static string? Of(MissionIndex kind) => Marks.GetValueOrDefault(kind);
}
