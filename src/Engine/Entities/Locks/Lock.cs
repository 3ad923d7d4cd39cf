namespace Dovudaz;

/// <summary>Covers a piece and takes its hits. The kinds differ in what they prevent.</summary>
public abstract class Lock(EntityIndex index, int durability, Nature rules, HitTypes splashedBy = HitTypes.None)
    : DurableEntity<DurabilityParameter>(index, Layer.LOCK, new() { Durability = durability }, rules, splashedBy)
{
    protected const Nature MovableNature = Nature.Lock | Nature.PreventShuffle | Nature.PreventSpread;
    protected const Nature FixedNature = MovableNature & ~Nature.CanMove;
}
