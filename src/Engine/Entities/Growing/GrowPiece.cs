namespace Dovudaz;

/// <summary>A blocker that grows: after every turn in which no grow piece was hit, one of them gains durability and a new one appears beside them.</summary>
public class GrowPiece(int durability, int maxDurability) : DurableEntity<DurabilityParameter>(EntityIndex.GROW_PIECE, Layer.PIECE,
    new() { Durability = durability }, EntityRules.FixedBlocker | EntityRules.PreventSwap,
    HitTypes.MatchOrRainbow | HitTypes.Ability | HitTypes.Line)
{
    private long _createdFrame;

    public override EntityIndex StoredIndex => maxDurability > 1 ? EntityIndex.PROPAGATE_PIECE : Index;

    public int MaxDurability => maxDurability;

    /// <summary>Created in play since the last turn ended. The piece doesn't spread at the end of its first turn.</summary>
    public bool JustCreated { get; set; }

    protected override bool Shields => false;

    public override void OnCreateInGame(IPlayGameController controller, Tile tile)
    {
        JustCreated = true;
        _createdFrame = controller.FrameCount;
    }

    // The hit that created the piece must not damage it.
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        MatchState == MatchState.READY && _createdFrame != controller.FrameCount ? TakeDamage() : HitResult.NONE;
}

/// <summary>A source from which grow pieces spread. It can't be damaged.</summary>
public class GenerateGrowPiece() : Piece<ZeroParameter>(EntityIndex.GENERATE_GROW_PIECE, new(),
    EntityRules.FixedBlocker | EntityRules.PreventSwap | EntityRules.PreventSplashHit | EntityRules.CannotDestroy);

/// <summary>A blocker that falls like a piece and leaves a grow piece when it is destroyed.</summary>
public class MakeGrowPiece(int durability) : DurableEntity<DurabilityParameter>(EntityIndex.MAKE_GROW_PIECE, Layer.PIECE,
    new() { Durability = durability }, EntityRules.MovableBlocker, HitTypes.All)
{
    public override void OnBeforeDestroy(IPlayGameController controller)
    {
        if (controller.CreateEntity<GrowPiece>(EntityIndex.GROW_PIECE) is not { } grown) return;

        grown.Durability = 1;
        Ability = new CreateEntityAbility(grown);
    }
}
