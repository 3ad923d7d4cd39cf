using static Dovudaz.MissionIndex;

namespace Custom;

/// <summary>
/// Small icons on the pictures of goals. Without an icon, a goal asks the player to remove the piece. The icon says that the
/// player has to create it.
/// </summary>
internal static class GoalIcons
{
    private const string Nothing = "";

    private static readonly Dictionary<MissionIndex, string> Marks = new()
    {
        [DESTROY_ENTITY] = Nothing,
        [ELIMINATE_ENTITY] = Nothing,
        [ELIMINATE_DURABILITY_ENTITY] = Nothing,
        [HIT_ENTITY] = Nothing,
        [MERGE_SPECIAL_PIECE] = Nothing, // has a picture for each pair, see MergeGoals
        [REACH_TO_SCORE] = Nothing,
        [FILL_ENTITY] = "goal_make",
    };

    /// <summary>Name of the icon's picture. Empty if the goal needs none, null if the table doesn't contain the kind.</summary>
    public static string? Of(MissionIndex kind) => Marks.GetValueOrDefault(kind);
}
