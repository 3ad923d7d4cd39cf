namespace Custom;

// Objects that cover several tiles and need several hits.

public sealed class CustomHitAllPiece : HitAllPiece
{
    public const int Parts = 8;

    public CustomHitAllPiece(int durability) : base(durability, Parts, width: 2, height: 2) =>
        Ability = new CustomHitAllAbility(CustomHitAllAbility.Type.HIT_ALL);
}

/// <summary>A large object that disappears without an explosion when its last part is hit.</summary>
public sealed class CustomSpinHitPiece : SpinHitPiece
{
    public const int Parts = 8;

    public CustomSpinHitPiece(int durability, SpinHitType type) : base(durability, Parts, width: 2, height: 2) =>
        DisplayType = (int)type;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        MatchState == MatchState.READY ? TakeDamage() : HitResult.NONE;
}

/// <summary>
/// Large object that collects a list of colors, in which a color can occur several times. A direct hit collects the first
/// missing color. Collected colors are replaced with -1, so that the others keep their positions.
/// </summary>
public sealed class CustomCollectColorPiece : CollectColorPiece
{
    private const int Collected = -1;

    private IReadOnlyList<int>? _initialColors; // null until the first color is collected

    public CustomCollectColorPiece(IReadOnlyCollection<string> colorNames, params int[] colors) : base(colorNames, width: 2, height: 2)
    {
        Parameter.Colors = null;
        Parameter.ColorIndices = [.. colors];
        Ability = null;
    }

    public IEnumerable<int> RemainColors => Colors.Where(color => color != Collected);

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        MatchState != MatchState.READY ? HitResult.PREVENT
        : RemainColors.Any() ? Collect(RemainColors.First())
        : HitResult.NONE;

    public override HitResult SplashHit(IPlayGameController controller, Tile caller, HitType hitType, Entity? hitEntity,
        Tile parentTile, Ability? hitAbility) =>
        CanSplashHitByHitType(hitType) && hitEntity is IColor { Color: { IsReal: true } color } && Colors.Contains(color.Value)
            ? Collect(color.Value)
            : HitResult.NONE;

    /// <summary>A goal can ask for objects with certain colors. A goal without colors accepts all of them.</summary>
    public override bool IsValidMission(Tile? tile, Entity missionEntity) => base.IsValidMission(tile, missionEntity)
        && (missionEntity is not CustomCollectColorPiece { Colors: [_, ..] goalColors } || goalColors.SequenceEqual(_initialColors ?? Colors));

    private HitResult Collect(int color)
    {
        _initialColors ??= [.. Colors];
        Colors[Colors.IndexOf(color)] = Collected;
        return new(Changed: true, Destroyed: !RemainColors.Any(), PreventHit: true);
    }
}
