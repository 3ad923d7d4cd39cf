using static Dovudaz.EntityIndex;

namespace Custom;

/// <summary>Pictures of goals to merge two special pieces, in any order.</summary>
internal static class MergeGoals
{
    private static readonly (EntityIndex First, EntityIndex Second, string Picture)[] Pairs =
    [
        (LINE_PIECE, LINE_PIECE, "icon_goal_l2"),
        (LINE_PIECE, BOMB_PIECE, "icon_goal_dia_l"),
        (LINE_PIECE, RAINBOW_PIECE, "icon_goal_l_rb"),
        (BOMB_PIECE, BOMB_PIECE, "icon_goal_dia2"),
        (BOMB_PIECE, RAINBOW_PIECE, "icon_goal_dia_rb"),
        (RAINBOW_PIECE, RAINBOW_PIECE, "icon_goal_rb_rb"),
        (LINE_PIECE, CROSS_PIECE, "icon_goal_l_x"),
        (BOMB_PIECE, CROSS_PIECE, "icon_goal_dia_x"),
        (RAINBOW_PIECE, CROSS_PIECE, "icon_goal_x_rb"),
        (CROSS_PIECE, CROSS_PIECE, "icon_goal_x2"),
    ];

    /// <summary>Returns the name of the goal's picture. Null if the goal isn't to merge two pieces.</summary>
    public static string? PictureOf(Mission mission)
    {
        if (mission is not MergeSpecialPieceMission { MissionEntity.Index: var first, Parameter.Entity.Index: var second }) return null;
        return Array.Find(Pairs, pair => (pair.First == first && pair.Second == second) || (pair.First == second && pair.Second == first)).Picture;
    }
}
