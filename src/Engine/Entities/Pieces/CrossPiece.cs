namespace Dovudaz;

/// <summary>Clears its diagonals.</summary>
public class CrossPiece(ColorIndex color) : ColoredSpecialPiece<ColorParameter>(EntityIndex.CROSS_PIECE, new() { Color = color })
{
    public override void OnBeforeDestroy(IPlayGameController controller) => Ability = new RemoveDiagonalCrossAbility(Color);
}
