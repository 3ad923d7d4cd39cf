namespace Dovudaz;

// One class for each special piece that can be merged with a rainbow.

public sealed class RainbowBombAbility() : RainbowConvertAbility(EntityIndex.BOMB_PIECE);

public sealed class RainbowCrossAbility() : RainbowConvertAbility(EntityIndex.CROSS_PIECE);

public sealed class RainbowFlyAwayAbility() : RainbowConvertAbility(EntityIndex.FLY_AWAY_PIECE);

public sealed class RainbowLineAbility() : RainbowConvertAbility(EntityIndex.LINE_PIECE)
{
    protected override Entity? CreateEntity(IPlayGameController controller, ColorIndex color)
    {
        var piece = base.CreateEntity(controller, color);
        if (piece is LinePiece line) line.LineDirection = LineDirection.RANDOM;
        return piece;
    }
}
