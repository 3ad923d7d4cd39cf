namespace Dovudaz;

/// <summary>An entity that covers a piece and takes its hits. The kinds of locks differ in what they prevent.</summary>
public abstract class Lock(EntityIndex index, int durability, EntityRules rules, HitTypes splashedBy = HitTypes.None)
    : DurableEntity<DurabilityParameter>(index, Layer.LOCK, new() { Durability = durability }, rules, splashedBy)
{
    protected const EntityRules MovableRules = EntityRules.Lock | EntityRules.PreventShuffle | EntityRules.PreventSpread;
    protected const EntityRules FixedRules = MovableRules & ~EntityRules.CanMove;
}
