using static Dovudaz.EntityIndex;

namespace Custom;

/// <summary>Every kind that a level of this game can hold, as it comes when nothing else is said.</summary>
internal static class Templates
{
    private static readonly ColorIndex Open = ColorIndex.RANDOM;

    public static Dictionary<EntityIndex, Entity> Make() => new()
    {
        [NORMAL_PIECE] = new CustomNormalPiece(Open),
        [LINE_PIECE] = new CustomLinePiece(Open, LineDirection.RANDOM),
        [CROSS_PIECE] = new CrossPiece(Open),
        [BOMB_PIECE] = new CustomBombPiece(Open),
        [RAINBOW_PIECE] = new CustomRainbowPiece(),
        [TIME_BOMB_PIECE] = new CustomTimeBombPiece(Open, timeCount: 0),
        [NORMAL_SHADE] = new NormalShade(1),
        [DEFAULT_CREATOR] = new DefaultCreator(),
        [SHORT_CROSS_PIECE] = new ShortCrossPiece(Open),
        [FLY_AWAY_PIECE] = new FlyAwayPiece(Open),
        [SQUARE_EXPLOSION_PIECE] = new SquareExplosionPiece(1),
        [CROSS_EXPLOSION_PIECE] = new CrossExplosionPiece(1),
    };
}
