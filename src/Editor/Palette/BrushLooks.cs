namespace Custom;

/// <summary>The pictures of brushes, which change a tile and lie on none.</summary>
internal static class BrushLooks
{
    private static readonly Dictionary<Direction, string> Falls = new()
    {
        [Direction.DOWN] = "edit_fall_down", [Direction.LEFT] = "edit_fall_left", [Direction.UP] = "edit_fall_up", [Direction.RIGHT] = "edit_fall_right",
    };

    /// <summary>From below. None for what isn't a brush.</summary>
    public static string[] Of(Entity entity) => entity switch
    {
        TileModifier { Visible: true } => ["edit_tile"],
        TileModifier { CanPassPiece: true } => ["edit_invisible"],
        TileModifier => ["editor_immovable"],
        DropDirectionModifier way => ["edit_tile", Falls[way.DropDirection]],
        ErasePieceModifier => ["edit_erase"],
        _ => [],
    };
}
