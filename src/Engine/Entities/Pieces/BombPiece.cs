namespace Dovudaz;

/// <summary>A special piece that clears all tiles within two steps.</summary>
public class BombPiece : ColoredSpecialPiece<ColorParameter>
{
    public BombPiece(ColorIndex color) : base(EntityIndex.BOMB_PIECE, new() { Color = color }) =>
        Ability = new RemoveRhombusBombAbility(explosionRange: 2, isRhombus: true);
}
