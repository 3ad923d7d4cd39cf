namespace Dovudaz;

// Obstacles that fall like pieces.

/// <summary>A movable box. Hits also reach the entities below it.</summary>
public class MovableBlockerPiece(int durability, bool canSplashRainbow)
    : DurableEntity<DurabilityParameter>(EntityIndex.MOVABLE_BLOCKER_PIECE, Layer.PIECE, new() { Durability = durability },
        EntityRules.MovableBlocker, canSplashRainbow ? HitTypes.MatchOrRainbow : HitTypes.Match)
{
    protected override bool Shields => false;
}

/// <summary>A movable box that reacts only to direct hits from special pieces and boosters.</summary>
public class MovableSpecialBlockerPiece(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.MOVABLE_SPECIAL_BLOCKER_PIECE, Layer.PIECE, new() { Durability = durability },
        EntityRules.MovableBlocker | EntityRules.PreventShuffle)
{
    /// <summary>Upper limit for the durability after a hit, even if the level sets a higher one.</summary>
    public virtual int DurabilityMax => 1;

    public override int Durability
    {
        set => base.Durability = Math.Clamp(value, 0, DurabilityMax);
    }

    protected override bool Shields => false;
}

/// <summary>A movable box that is invincible in every other turn.</summary>
public class MovableTurnInvincibleBlockerPiece(bool isInvincibleOnSpawn, int durability)
    : DurableEntity<DurabilityAndActiveParameter>(EntityIndex.MOVABLE_TURN_INVINCIBLE_BLOCK_PIECE, Layer.PIECE,
        new() { Durability = durability, IsActive = isInvincibleOnSpawn }, EntityRules.MovableBlocker | EntityRules.PreventSwap)
{
    public bool IsInvincible
    {
        get => Parameter.IsActive;
        set => Parameter.IsActive = value;
    }

    protected override HitTypes SplashedBy => IsInvincible ? HitTypes.None : HitTypes.MatchOrRainbow;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        IsInvincible ? HitResult.PREVENT : base.Hit(controller, parentTile, hitType, hitAbility);
}

/// <summary>A box that switches between fixed and movable with every hit.</summary>
public class HitReactionMobilityChangeableBlockerPiece(bool isMovableWhenSpawn, int durability)
    : DurableEntity<DurabilityAndActiveParameter>(EntityIndex.HIT_REACTION_MOBILITY_CHANGEABLE_BLOCKER_PIECE, Layer.PIECE,
        new() { Durability = durability, IsActive = isMovableWhenSpawn },
        EntityRules.FixedBlocker | EntityRules.PreventSwap | EntityRules.HasChangingRules, HitTypes.MatchOrRainbow)
{
    public bool IsMovable => Parameter.IsActive;

    protected override EntityRules GetCurrentRules(EntityRules rules) => IsMovable ? rules | EntityRules.CanMove : rules;

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        var result = base.Hit(controller, parentTile, hitType, hitAbility);
        if (result.Changed) Parameter.IsActive = !IsMovable;
        return result;
    }
}

/// <summary>A movable box that stops a line piece: if the line destroys the box, the tiles behind it are not hit.</summary>
public class LineResistancePiece(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.LINE_RESISTANCE_PIECE, Layer.PIECE, new() { Durability = durability },
        EntityRules.MovableBlocker, HitTypes.Match)
{
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        var result = base.Hit(controller, parentTile, hitType, hitAbility);
        if (result.Destroyed && hitType == HitType.LINE && hitAbility is not null)
            Ability = new AddResistanceOnTileAbility(hitAbility, parentTile);
        return result;
    }
}

/// <summary>A movable box that, when it is destroyed, leaves shade (a floor cover) on its tile and the tiles around it.</summary>
public class MovableDestroyWithShadeBlockerPiece(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.MOVABLE_DESTROY_WITH_SHADE_BLOCKER_PIECE, Layer.PIECE,
        new() { Durability = durability }, EntityRules.MovableBlocker, HitTypes.Match)
{
    /// <summary>A second hit with the same cause in the same frame goes through to the entities below.</summary>
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        MatchState == MatchState.READY ? TakeDamage() : HitResult.NONE;

    public override void OnBeforeDestroy(IPlayGameController controller) =>
        Ability = new AddShadeAbility(maxDurability: 2, addDurability: 2, [.. GetAffectedTiles(controller)]);

    /// <summary>Returns the tiles that get a shade when the piece is destroyed: its own tile and the eight around it.</summary>
    protected virtual List<Tile> GetAffectedTiles(IPlayGameController controller)
    {
        List<Tile> tiles = [];
        if (controller.Tiles.Find(tile => tile.HasEntity(this)) is { } center)
            TileSearchUtility.FindSquareTiles(controller, tiles, 1, center.X, center.Y, 1, 1, FindSquareOption.None);
        return tiles;
    }
}
