namespace Dovudaz;

public enum RegenerateType
{
    RegenerateByOne = 0,
    RegenerateAll = 1,
}

/// <summary>A movable box that regains durability after every turn in which it wasn't hit.</summary>
public class RegenerateBlockerPiece(RegenerateType regenerateType, int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.REGENERATE_BLOCKER_PIECE, Layer.PIECE, new() { Durability = durability },
        EntityRules.MovableBlocker, HitTypes.Match)
{
    public RegenerateType RegenerateType => regenerateType;

    /// <summary>Upper limit for the durability, set by the game and not by the level.</summary>
    public int MaxDurability { get; } = durability;

    /// <summary>The piece was hit during this turn.</summary>
    public bool IsDamaged { get; set; }

    public override int Durability
    {
        set => base.Durability = Math.Min(value, MaxDurability);
    }

    protected override bool Shields => false;

    /// <summary>Called at the end of a turn. Returns true if the durability has changed.</summary>
    public bool Regenerate()
    {
        var previous = Durability;
        if (!IsDamaged) Durability = RegenerateType == RegenerateType.RegenerateAll ? MaxDurability : previous + 1;
        IsDamaged = false;
        return Durability != previous;
    }

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility)
    {
        var result = base.Hit(controller, parentTile, hitType, hitAbility);
        IsDamaged |= result.Changed;
        return result;
    }
}
