namespace Dovudaz;

/// <summary>
/// An entity that loses one point of durability per accepted hit and is destroyed at 0. Blockers, locks and covers mostly just define their rules, their layer
/// and the splash hits that affect them.
/// </summary>
public abstract class DurableEntity<T>(
    EntityIndex index, Layer layer, T parameter, EntityRules rules, HitTypes splashedBy = HitTypes.None)
    : EntityWithParameter<T>(index, layer, parameter, rules, splashedBy), IDurability
    where T : Parameter, IDurabilityParameter
{
    public virtual int Durability
    {
        get => Parameter.Durability;
        set => Parameter.Durability = value;
    }

    /// <summary>Protects the entities below from hits.</summary>
    protected virtual bool Shields => true;

    /// <summary>Counts one hit of each cause (ability or match) per frame. Further hits have no effect, but a shield still stops them.</summary>
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        MatchState == MatchState.READY ? TakeDamage() : HitResult.NONE with { PreventHit = Shields };

    protected HitResult TakeDamage()
    {
        if (Durability < 1) return HitResult.NONE;

        Durability--;
        return new(Changed: true, Destroyed: Durability < 1, PreventHit: Shields);
    }
}
