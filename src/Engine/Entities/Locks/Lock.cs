namespace Dovudaz;

/// <summary>Lies over a piece and takes the hits that are meant for it. The kinds differ in what they hold back.</summary>
public abstract class Lock(EntityIndex index, int durability, Nature rules, HitTypes splashedBy = HitTypes.None)
    : DurableEntity<DurabilityParameter>(index, Layer.LOCK, new() { Durability = durability }, rules, splashedBy)
{
    protected const Nature MovableNature = Nature.Lock | Nature.PreventShuffle | Nature.PreventSpread;
    protected const Nature FixedNature = MovableNature & ~Nature.CanMove;
}
