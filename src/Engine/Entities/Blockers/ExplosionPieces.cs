namespace Dovudaz;

// Blockers that run an ability when their durability is used up.

/// <summary>A blocker that hits the tiles around it when it is destroyed.</summary>
public class SquareExplosionPiece : DurableEntity<DurabilityParameter>
{
    public SquareExplosionPiece(int durability) : base(EntityIndex.SQUARE_EXPLOSION_PIECE, Layer.PIECE,
        new() { Durability = durability }, EntityRules.FixedBlocker, HitTypes.Match) => Ability = new RemoveSquareAbility();
}

/// <summary>A blocker that hits two tiles along each diagonal when it is destroyed.</summary>
public class CrossExplosionPiece : DurableEntity<DurabilityParameter>
{
    public CrossExplosionPiece(int durability) : base(EntityIndex.CROSS_EXPLOSION_PIECE, Layer.PIECE,
        new() { Durability = durability }, EntityRules.FixedBlocker, HitTypes.Match) => Ability = new RemoveShortDiagonalAbility();
}
