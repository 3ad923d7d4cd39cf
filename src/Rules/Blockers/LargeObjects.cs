namespace Custom;

// Objects of several tiles that are worn down bit by bit.

public sealed class CustomHitAllPiece : HitAllPiece
{
    public const int Parts = 8;

    public CustomHitAllPiece(int durability) : base(durability, Parts, width: 2, height: 2) =>
        Ability = new CustomHitAllAbility(CustomHitAllAbility.Type.HIT_ALL);
}

/// <summary>Leaves the board without an explosion.</summary>
public sealed class CustomSpinHitPiece : SpinHitPiece
{
    public const int Pieces = 8;

    public CustomSpinHitPiece(int durability, SpinHitType type) : base(durability, Pieces, width: 2, height: 2) =>
        DisplayType = (int)type;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        MatchState == MatchState.READY ? WearDown() : HitResult.NONE;
}

/// <summary>
/// Collects a list of colours, which may hold one several times. Direct hits take the first that is left. Collected ones
/// keep their place, so that the others keep theirs.
/// </summary>
public sealed class CustomCollectColorPiece : CollectColorPiece
{
    private const int Collected = -1;

    private IReadOnlyList<int>? _wantedAtFirst; // until something is collected, those are the colours

    public CustomCollectColorPiece(IReadOnlyCollection<string> colorNames, params int[] colors) : base(colorNames, width: 2, height: 2)
    {
        Parameter.Colors = null;
        Parameter.ColorIndices = [.. colors];
        Ability = null;
    }

    /// <summary>The colours that are still wanted.</summary>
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

    /// <summary>A goal may ask for those that want certain colours. One without colours takes any.</summary>
    public override bool IsValidMission(Tile? tile, Entity missionEntity) => base.IsValidMission(tile, missionEntity)
        && (missionEntity is not CustomCollectColorPiece { Colors: [_, ..] asked } || asked.SequenceEqual(_wantedAtFirst ?? Colors));

    private HitResult Collect(int color)
    {
        _wantedAtFirst ??= [.. Colors];
        Colors[Colors.IndexOf(color)] = Collected;
        return new(Changed: true, Destroyed: !RemainColors.Any(), PreventHit: true);
    }
}
