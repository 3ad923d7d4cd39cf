namespace Custom;

/// <summary>Pictures of brushes, which change a tile instead of placing an entity.</summary>
internal static class BrushLooks
{
    /// <summary>Returns the pictures of a brush, ordered from back to front. Empty if the entity isn't a brush.</summary>
    public static string[] Of(Entity entity) => entity switch
    {
        TileModifier { Visible: true } => ["edit_tile"],
        TileModifier { CanPassPiece: true } => ["edit_invisible"],
        TileModifier => ["editor_immovable"],
        DropDirectionModifier modifier => ["edit_tile", EntityIcons.ArrowPictureOf(modifier.DropDirection)],
        ErasePieceModifier => ["edit_erase"],
        _ => [],
    };
}
