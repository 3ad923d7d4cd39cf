namespace Custom;

/// <summary>Follower that moves more steps after stronger hits.</summary>
public sealed class CustomFollowerBlockerPiece : FollowerBlockerPiece
{
    public const int MAX_HIT_COUNT = 5;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        HitCount = Math.Min(MAX_HIT_COUNT, HitCount + CalculateHitCount(hitType, hitAbility));
        return new(Changed: true, Destroyed: false, PreventHit: true);
    }

    public static int CalculateHitCount(HitType hitType, Ability? hitAbility) => (hitType, hitAbility) switch
    {
        (_, FlyAwayWithEntityAbility) => 2,
        (HitType.ABILITY, HitOneTileAbility) => 5,
        (HitType.MATCH or HitType.RAINBOW or HitType.FLY_AWAY, _) => 1,
        (_, CustomHitAllAbility { CustomType: CustomHitAllAbility.Type.HIT_ALL }) => 1,
        (_, CustomHitAllAbility) => 4,
        (HitType.LINE or HitType.ABILITY, _) => 2,
        _ => 1,
    };
}
