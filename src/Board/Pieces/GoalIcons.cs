using static Dovudaz.MissionIndex;

namespace Custom;

/// <summary>
/// Small icons on the pictures of goals. The icon says that the player has to create the piece. Most goals without an icon ask
/// the player to remove it.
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
        [MERGE_SPECIAL_PIECE] = NoIcon, // the goal's picture already shows both pieces to merge, see MergeGoals
        [REACH_TO_SCORE] = NoIcon,
        [FILL_ENTITY] = "goal_make",
    };

    /// <summary>Returns the name of the icon's picture for a kind of goal: empty if the goal needs no icon, null if the kind is unknown.</summary>
    public static string? Of(MissionIndex kind) => Icons.GetValueOrDefault(kind);
}
