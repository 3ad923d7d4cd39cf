namespace Dovudaz;

/// <summary>A special piece that clears its diagonals.</summary>
public class CrossPiece(ColorIndex color) : ColoredSpecialPiece<ColorParameter>(EntityIndex.CROSS_PIECE, new() { Color = color })
{
    public override void OnBeforeDestroy(IPlayGameController controller) => Ability = new RemoveDiagonalCrossAbility(Color);
}
