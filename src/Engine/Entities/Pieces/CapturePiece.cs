/*
 * Ties the piece to its lock: once neither kind of capture lock is on the tile, the piece has to
 * go. NeedDestroy decides this, both when another entity is destroyed and when the board is
 * validated.
 */
namespace Dovudaz;

/// <summary>A captive: sits in a capture lock and is freed with it.</summary>
public class CapturePiece() : Piece<ZeroParameter>(EntityIndex.CAPTURE_PIECE, new(),
    EntityRules.Piece | EntityRules.PreventMatch | EntityRules.NotifiedOfDestruction | EntityRules.Validates), IValidateEntity
{
    public override bool OnDestroyEntity(IPlayGameController controller, Tile parentTile, Tile destroyedEntityTile,
        Entity destroyedEntity) => NeedDestroy(parentTile);

    public void Validate(Tile tile, IPlayGameController controller)
    {
        if (NeedDestroy(tile)) tile.DestroyEntity(this, ignoreDestroyMission: true, ignoreEffect: true);
    }

    /// <summary>
    /// The first check prevents a second destruction once the piece has left the tile.
    /// </summary>
    private bool NeedDestroy(Tile tile) => tile.HasEntity(this)
        && !tile.HasEntity(EntityIndex.CAPTURE_LOCK) && !tile.HasEntity(EntityIndex.MOVABLE_CAPTURE_LOCK);
}
