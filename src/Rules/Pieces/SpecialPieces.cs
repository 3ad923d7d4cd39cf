namespace Custom;

// Special pieces that also extend the picnic cloth (SPREAD) when they explode

/// <summary>A line piece. Each direction has its own spawn settings.</summary>
public sealed class CustomLinePiece(ColorIndex color, LineDirection lineDirection) : LinePiece(color, lineDirection)
{
    public override bool SeparateSpawnSettingByDisplayType => true;

    public override void OnBeforeDestroy(IPlayGameController controller) =>
        Ability = new RemoveLineWithSpreadAbility(LineDirection, Color, includeCenter: false);
}

public sealed class CustomBombPiece(ColorIndex color) : BombPiece(color)
{
    private const int ExplosionRange = 2;

    public override void OnBeforeDestroy(IPlayGameController controller) =>
        Ability = new RemoveRhombusBombWithSpreadAbility(Color, ExplosionRange, isRhombus: true, includeCenter: false);
}

/// <summary>A rainbow that can also explode without a merge: when it is hit, it clears a random color.</summary>
public sealed class CustomRainbowPiece : RainbowPiece
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        this.DestroyedByOneHit(hitType);

    public override void OnBeforeDestroy(IPlayGameController controller) =>
        Ability = new RainbowRandomAbility(splashOnActivatedTile: false);
}
