namespace Dovudaz;

/// <summary>Clears all tiles within two steps.</summary>
public class BombPiece : ColoredSpecialPiece<ColorParameter>
{
    public BombPiece(ColorIndex color) : base(EntityIndex.BOMB_PIECE, new() { Color = color }) =>
        Ability = new RemoveRhombusBombAbility(explosionRange: 2, isRhombus: true);
}
