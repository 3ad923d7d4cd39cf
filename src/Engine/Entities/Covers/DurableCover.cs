namespace Dovudaz;

/// <summary>A cover over a normal piece, with which it moves. Hits damage the cover first.</summary>
public class DurableCover(int durability)
    : DurableEntity<DurabilityParameter>(EntityIndex.DURABLE_COVER, Layer.COVER, new() { Durability = durability },
        EntityRules.Entity | EntityRules.CanShuffle | EntityRules.PreventSplashHit | EntityRules.PreventGrow | EntityRules.PreventPropagate
        | EntityRules.PreventMerge | EntityRules.PreventClimberChange)
{
    /// <summary>Destroys the cover if the level has put it on anything but a normal piece.</summary>
    public override void InitializeAfterCreateEntityInGame(IPlayGameController controller, Tile tile)
    {
        if (!CanCreateOn(tile)) tile.DestroyEntity(this, ignoreDestroyMission: true, ignoreEffect: true);
    }

    protected virtual bool CanCreateOn(Tile tile) => tile.HasEntity(EntityIndex.NORMAL_PIECE);

    public override HitResult Hit(IPlayGameController controller, Tile parentTile, HitType hitType, Ability? hitAbility) =>
        TakeDamage();
}
