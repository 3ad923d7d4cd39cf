namespace Dovudaz;

/// <summary>Breaks together with all blockers of its group, wherever they stand.</summary>
public class GroupBlockerPiece(int durability)
    : DurableEntity<DurabilityAndGroupParameter>(EntityIndex.GROUP_BLOCKER_PIECE, Layer.PIECE, new() { Durability = durability },
        Nature.FixedBlocker | Nature.PreventSwap | Nature.HearsOfDestruction, HitTypes.Match), IGroup
{
    public int Group => Parameter.Group;

    public override bool OnDestroyEntity(IPlayGameController controller, Tile parentTile, Tile destroyedEntityTile,
        Entity destroyedEntity) => destroyedEntity is GroupBlockerPiece other && other.Group == Group;
}
