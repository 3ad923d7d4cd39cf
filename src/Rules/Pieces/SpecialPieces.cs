namespace Custom;

// The special pieces of the swap game carry jam along when they go off.

/// <summary>Each of its two directions has spawn settings of its own.</summary>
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

/// <summary>A hit sets it off too, on a colour that it picks itself.</summary>
public sealed class CustomRainbowPiece : RainbowPiece
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        this.BreakAtOnce(hitType);

    public override void OnBeforeDestroy(IPlayGameController controller) =>
        Ability = new RainbowRandomAbility(splashOnActivatedTile: false);
}
