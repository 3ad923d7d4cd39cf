using static Dovudaz.MissionIndex;

namespace Custom;

/// <summary>
/// Small icons on the pictures of goals. Without an icon, a goal asks the player to remove the piece. The icon says that the
/// player has to create it.
/// </summary>
internal static class GoalIcons
{
    private const string NoIcon = "";

    private static readonly Dictionary<MissionIndex, string> Icons = new()
    {
        [DESTROY_ENTITY] = NoIcon,
        [ELIMINATE_ENTITY] = NoIcon,
        [ELIMINATE_DURABILITY_ENTITY] = NoIcon,
        [HIT_ENTITY] = NoIcon,
        [MERGE_SPECIAL_PIECE] = NoIcon, // has a picture for each pair, see MergeGoals
        [REACH_TO_SCORE] = NoIcon,
        [FILL_ENTITY] = "goal_make",
    };

    /// <summary>Name of the icon's picture. Empty if the goal needs none, null if the table doesn't contain the kind.</summary>
    public static string? Of(MissionIndex kind) => Icons.GetValueOrDefault(kind);
}
