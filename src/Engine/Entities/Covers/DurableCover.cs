namespace Dovudaz;

/// <summary>Wraps a normal piece and travels with it. Every hit peels the cover first.</summary>
public class DurableCover(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.DURABLE_COVER, Layer.COVER, new() { Durability = durability },
        Nature.Entity | Nature.CanShuffle | Nature.PreventSplashHit | Nature.PreventGrow | Nature.PreventPropagate
        | Nature.PreventMerge | Nature.PreventClimberChange)
{
    /// <summary>A level may have put it on something else.</summary>
    public override void InitializeAfterCreateEntityInGame(IPlayGameController controller, Tile tile)
    {
        if (!CanCreateOn(tile)) tile.DestroyEntity(this, ignoreDestroyMission: true, ignoreEffect: true);
    }

    protected virtual bool CanCreateOn(Tile tile) => tile.HasEntity(EntityIndex.NORMAL_PIECE);

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        WearDown();
}
