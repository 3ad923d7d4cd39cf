namespace Dovudaz;

/// <summary>Lies over a piece and takes the hits that are meant for it. The kinds differ in what they hold back.</summary>
public abstract class Lock(EntityIndex index, int durability, Rules rules, HitTypes splashedBy = HitTypes.None)
    : DurableEntity<DurabilityParameter>(index, Layer.LOCK, new() { Durability = durability }, rules, splashedBy)
{
    protected const Rules MovableRules = Rules.Lock | Rules.PreventShuffle | Rules.PreventSpread;
    protected const Rules FixedRules = MovableRules & ~Rules.CanMove;
}
