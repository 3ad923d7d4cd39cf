namespace Dovudaz;

/// <summary>Grows thicker and over its neighbours after every turn in which none of its kind was hit.</summary>
public class GrowPiece(int durability, int maxDurability) : DurableEntity<DurabilityParameter>(EntityIndex.GROW_PIECE, Layer.PIECE,
    new() { Durability = durability }, Nature.FixedBlocker | Nature.PreventSwap,
    HitTypes.MatchOrRainbow | HitTypes.Ability | HitTypes.Line)
{
    private long _createdFrame;

    public override EntityIndex StoredIndex => maxDurability > 1 ? EntityIndex.PROPAGATE_PIECE : Index;

    public int MaxDurability => maxDurability;

    /// <summary>Made in play and not yet seen by the end of a turn: it does not spread there.</summary>
    public bool JustCreated { get; set; }

    protected override bool Shields => false;

    public override void OnCreateInGame(IPlayGameController controller, Tile tile)
    {
        JustCreated = true;
        _createdFrame = controller.FrameCount;
    }

    // What made the piece does not hit it as well.
    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        MatchState == MatchState.READY && _createdFrame != controller.FrameCount ? WearDown() : HitResult.NONE;
}

/// <summary>The source from which grow pieces sprout. Nothing harms it.</summary>
public class GenerateGrowPiece() : Piece<ZeroParameter>(EntityIndex.GENERATE_GROW_PIECE, new(),
    Nature.FixedBlocker | Nature.PreventSwap | Nature.PreventSplashHit | Nature.CannotDestroy);

/// <summary>Falls like a piece and leaves a grow piece where it is worn down.</summary>
public class MakeGrowPiece(int durability) : DurableEntity<DurabilityParameter>(EntityIndex.MAKE_GROW_PIECE, Layer.PIECE,
    new() { Durability = durability }, Nature.MovableBlocker, HitTypes.All)
{
    public override void OnBeforeDestroy(IPlayGameController controller)
    {
        if (controller.CreateEntity<GrowPiece>(EntityIndex.GROW_PIECE) is not { } grown) return;

        grown.Durability = 1;
        Ability = new CreateEntityAbility(grown);
    }
}
