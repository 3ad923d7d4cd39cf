namespace Dovudaz;

/// <summary>A large obstacle that takes several hits.</summary>
public abstract class EntityWithRectBlockerPiece<T>(
    EntityIndex index, T parameter, int durabilityMax, HitTypes splashedBy = HitTypes.MatchOrRainbow)
    : EntityWithRect<T>(index, Layer.PIECE, parameter, BlockerRules, splashedBy), IDurability
    where T : AbstractRectParameter, IDurabilityParameter
{
    private const EntityRules BlockerRules = EntityRules.FixedBlocker | EntityRules.PreventSwap;

    public int DurabilityMax => durabilityMax;

    public int Durability
    {
        get => Parameter.Durability;
        set => Parameter.Durability = Math.Clamp(value, 0, durabilityMax);
    }

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        if (MatchState != MatchState.READY || Durability == 0) return HitResult.NONE;

        AddResistanceFromAbility(controller, hitAbility);
        Durability--;
        return new(Changed: true, Destroyed: Durability == 0, PreventHit: true);
    }
}
