namespace Dovudaz;

/// <summary>A brush of the level editor: it changes a tile instead of lying on it, and has no part in play.</summary>
public abstract class BaseModifier(EntityIndex index) : EntityWithParameter<ZeroParameter>(index, Layer.NONE, new(), Nature.None);

/// <summary>Shows or hides a tile, and lets pieces through it or not.</summary>
public sealed class TileModifier(bool visible, bool canPassPiece) : BaseModifier(EntityIndex.TILE_MODIFIER)
{
    public bool Visible => visible;

    public bool CanPassPiece => canPassPiece;
}

/// <summary>Lets pieces fall out of a tile in one more direction.</summary>
public sealed class DropDirectionModifier(Direction dropDirection) : BaseModifier(EntityIndex.DROP_DIRECTION_MODIFIER)
{
    public Direction DropDirection => dropDirection;
}

/// <summary>Changes nothing: a gap between the others.</summary>
public sealed class BlankModifier() : BaseModifier(EntityIndex.BLANK_MODIFIER);

/// <summary>Takes the piece off a tile.</summary>
public sealed class ErasePieceModifier() : BaseModifier(EntityIndex.ERASE_PIECE_MODIFIER);
