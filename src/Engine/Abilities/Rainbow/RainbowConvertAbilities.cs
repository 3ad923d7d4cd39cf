namespace Dovudaz;

// Abilities of a rainbow merged with a special piece: one class for each type of special piece.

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
