namespace Dovudaz;

/// <summary>
/// Loses one point of durability for every hit it accepts and goes with the last. Blockers, locks and covers are rows of
/// this: rules, layer and the splashes that reach them.
/// </summary>
public abstract class DurableEntity<T>(
    EntityIndex index, Layer layer, T parameter, Nature rules, HitTypes splashedBy = HitTypes.None)
    : EntityWithParameter<T>(index, layer, parameter, rules, splashedBy), IDurability
    where T : Parameter, IDurabilityParameter
{
    public virtual int Durability
    {
        get => Parameter.Durability;
        set => Parameter.Durability = value;
    }

    /// <summary>Keeps hits from what lies beneath.</summary>
    protected virtual bool Shields => true;

    /// <summary>One hit a frame counts. A further one changes nothing, but a shield still stops it.</summary>
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        MatchState == MatchState.READY ? WearDown() : HitResult.NONE with { PreventHit = Shields };

    protected HitResult WearDown()
    {
        if (Durability < 1) return HitResult.NONE;

        Durability--;
        return new(Changed: true, Destroyed: Durability < 1, PreventHit: Shields);
    }
}
