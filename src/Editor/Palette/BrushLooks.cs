namespace Custom;

/// <summary>The pictures of brushes, which change a tile and lie on none.</summary>
internal static class BrushLooks
{
    /// <summary>From below. None for what isn't a brush.</summary>
    public static string[] Of(Entity entity) => entity switch
    {
        TileModifier { Visible: true } => ["edit_tile"],
        TileModifier { CanPassPiece: true } => ["edit_invisible"],
        TileModifier => ["editor_immovable"],
        DropDirectionModifier way => ["edit_tile", EntitySigns.PictureOf(way.DropDirection)],
        ErasePieceModifier => ["edit_erase"],
        _ => [],
    };
}
