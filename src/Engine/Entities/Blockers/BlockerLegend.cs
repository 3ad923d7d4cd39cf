namespace Dovudaz;

internal static class BlockerLegend
{
    public static readonly LegendRow[] Rows =
    [
        new("#", new FixedBlockerPiece(1)),
        new("#SPECIAL", new FixedSpecialBlockerPiece(1)),
        new("#PERMANENT", new PermanentBlockerPiece()),
        new("#MIXED", new MixedBlockerPiece(1)),
        new("#CHAIN", new ChainObstaclePiece(1)),
        new("#^", new FlyAwayBlockerPiece(1, flyCount: 2)),
        new("#*", new SquareExplosionPiece(1)),
        new("#X", new CrossExplosionPiece(1)),
        new("#COLOR", new FixedColorBlockerPiece(ColorIndex.RANDOM)),
        new("#COLORS", new FixedDurableColorBlockerPiece(ColorIndex.RANDOM, 1)),
        new("#GROUP", new GroupBlockerPiece(1)),
        new("#GOAL", new HitMissionBlockerPiece()),
        new("O", new MovableBlockerPiece(1, canSplashRainbow: true)),
        new("OSPECIAL", new MovableSpecialBlockerPiece(1)),
        new("OCOLOR", new MovableColorBlockerPiece(ColorIndex.RANDOM)),
        new("OSHADE", new MovableDestroyWithShadeBlockerPiece(1)),
        new("OTURNS", new MovableTurnInvincibleBlockerPiece(isInvincibleOnSpawn: false, 1)),
        new("OSTOPS", new HitReactionMobilityChangeableBlockerPiece(isMovableWhenSpawn: true, 1)),
        new("OHEALS", new RegenerateBlockerPiece(RegenerateType.RegenerateByOne, 3)),
        new("OLINE", new LineResistancePiece(1)),
        new("LAMP", new TurnOnPiece(1)),
        new("ABSORB", new AbsorbPiece(1, EntityIndex.ABSORBED_COLOR_PIECE)),
        new("ABSORBED", new AbsorbedColorPiece(ColorIndex.RANDOM)),
        new("MOLE", new MovingMolePiece()),
    ];
}
