namespace Dovudaz;

// Blockers that run an ability when their durability is used up.

/// <summary>Clears the tiles around it.</summary>
public class SquareExplosionPiece : DurableEntity<DurabilityParameter>
{
    public SquareExplosionPiece(int durability) : base(EntityIndex.SQUARE_EXPLOSION_PIECE, Layer.PIECE,
        new() { Durability = durability }, EntityRules.FixedBlocker, HitTypes.Match) => Ability = new RemoveSquareAbility();
}

/// <summary>Clears two tiles along each diagonal.</summary>
public class CrossExplosionPiece : DurableEntity<DurabilityParameter>
{
    public CrossExplosionPiece(int durability) : base(EntityIndex.CROSS_EXPLOSION_PIECE, Layer.PIECE,
        new() { Durability = durability }, EntityRules.FixedBlocker, HitTypes.Match) => Ability = new RemoveShortDiagonalAbility();
}
