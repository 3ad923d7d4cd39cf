using static Dovudaz.EntityIndex;

namespace Custom;

/// <summary>Effects of merging two pieces by a swap.</summary>
internal static class Merges
{
    private const int FlightsOfPair = 3;
    private const int TwoRainbowsHintPriority = 10;

    /// <param name="flyCount">Number of targets of a single fly-away piece.</param>
    public static MergeCondition[] Make(int flyCount) =>
    [
        new(LINE_PIECE, LINE_PIECE,
            new RemoveCrossWithSpreadAbility(hitCenter: true, RemoveCrossWithSpreadAbility.DISPLAY_COMBINATION), removePiece: true),
        new(LINE_PIECE, BOMB_PIECE, new RemoveWideCrossWithSpreadAbility(), removePiece: true),
        new(BOMB_PIECE, BOMB_PIECE,
            new RemoveRhombusBombWithSpreadAbility(ColorIndex.RANDOM, 3, isRhombus: false, includeCenter: true), removePiece: true),

        new(CROSS_PIECE, LINE_PIECE,
            new RemoveLineAndDiagonalCrossAbility(ColorIndex.RANDOM, FlagLineDirection.ALL), removePiece: true),
        new(CROSS_PIECE, BOMB_PIECE, new RemoveWideDiagonalCrossAbility(ColorIndex.RANDOM), removePiece: true),
        new(CROSS_PIECE, CROSS_PIECE, new RemoveWideDiagonalCrossAbility(ColorIndex.RANDOM), removePiece: true),

        TakeColor(NORMAL_PIECE),
        TakeColor(ABSORBED_COLOR_PIECE),
        TakeColor(CLIMBER_PIECE),
        TakeColor(CHAMELEON_PIECE),
        TakeColor(TIME_BOMB_PIECE),
        TakeColor(FOLLOWER_SENDER_PIECE),

        new(LINE_PIECE, RAINBOW_PIECE, new RainbowLineAbility(), removePiece: false),
        new(BOMB_PIECE, RAINBOW_PIECE, new RainbowBombAbility(), removePiece: false),
        new(CROSS_PIECE, RAINBOW_PIECE, new RainbowCrossAbility(), removePiece: false),
        new(FLY_AWAY_PIECE, RAINBOW_PIECE, new RainbowFlyAwayAbility(), removePiece: false),
        new(RAINBOW_PIECE, RAINBOW_PIECE, new CustomHitAllAbility(CustomHitAllAbility.Type.RAINBOW_DOUBLE), removePiece: true,
            hintPriority: TwoRainbowsHintPriority),

        new(LINE_PIECE, FLY_AWAY_PIECE, new FlyAwayWithEntityAbility(), removePiece: false),
        new(BOMB_PIECE, FLY_AWAY_PIECE, new FlyAwayWithEntityAbility(), removePiece: false),
        new(CROSS_PIECE, FLY_AWAY_PIECE, new FlyAwayWithEntityAbility(), removePiece: false),
        new(FLY_AWAY_PIECE, FLY_AWAY_PIECE, new FlyAwayByMergeAbility(FlightsOfPair * flyCount), removePiece: false),
    ];

    private static MergeCondition TakeColor(EntityIndex kind) =>
        new(kind, RAINBOW_PIECE, new RainbowByMergeAbility(), removePiece: false, swapOnMerge: true);
}
