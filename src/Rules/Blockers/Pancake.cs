namespace Custom;

/// <summary>
/// Indestructible pancake of any size. For goals and score, each ability and each adjacent match that hits it counts as one
/// hit on a snow cake. Levels can't contain it: code has to place it.
/// </summary>
public sealed class Pancake : EntityWithRect<RectParameter>, IDurability
{
    private const EntityRules BaseRules = EntityRules.FixedBlocker | EntityRules.CannotDestroy;

    public Pancake(int width, int height)
        : base(EntityIndex.NONE, Layer.PIECE, new() { Width = width, Height = height }, BaseRules, HitTypes.MatchOrRainbow)
    {
    }

    public int Durability => 10000;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        CheckHit(controller, parentTile, hitAbility);

    public override HitResult SplashHit(IPlayGameController controller, Tile caller, HitType hitType, Entity? hitEntity,
        Tile parentTile, Ability? hitAbility) =>
        CanSplashHitByHitType(hitType) ? CheckHit(controller, parentTile, hitAbility: null) : HitResult.NONE;

    private HitResult CheckHit(IPlayGameController controller, Tile parentTile, Ability? hitAbility)
    {
        if (MatchState == MatchState.HIT) return HitResult.NONE;
        AddResistanceFromAbility(controller, hitAbility);
        SetMatchState(MatchState.HIT);
        if (controller.CreateEntity(EntityIndex.FIXED_BLOCKER_PIECE) is { } countedBlocker) controller.SendHitEntity(parentTile, countedBlocker, HitType.NONE);
        return new(Changed: true, Destroyed: false, PreventHit: true);
    }
}
