namespace Dovudaz;

/// <summary>A box that is destroyed together with all boxes with the same group number, anywhere on the board.</summary>
public class GroupBlockerPiece(int durability)
    : DurableEntity<DurabilityAndGroupParameter>(EntityIndex.GROUP_BLOCKER_PIECE, Layer.PIECE, new() { Durability = durability },
        EntityRules.FixedBlocker | EntityRules.PreventSwap | EntityRules.NotifiedOfDestruction, HitTypes.Match), IGroup
{
    public int Group => Parameter.Group;

    protected override IReadOnlyList<WheelEdit> WheelEdits =>
        [new('t', "Group", (controller, tile, steps) => ChangeGroup(controller, tile, Math.Max(0, Group + steps)))];

    public override bool OnDestroyEntity(IPlayGameController controller, Tile parentTile, Tile destroyedEntityTile,
        Entity destroyedEntity) => destroyedEntity is GroupBlockerPiece other && other.Group == Group;

    /// <summary>Places this blocker. If it replaces another group blocker, it takes over that blocker's group number.</summary>
    public override void Apply(IEditGameController controller, Tile? tile)
    {
        var previous = tile?.GetEntity<GroupBlockerPiece>();
        base.Apply(controller, tile);
        if (previous is not null) tile?.GetEntity<GroupBlockerPiece>()?.ChangeGroup(controller, tile, previous.Group);
    }

    // Also updates adjacent blockers, because they show which neighbors are in their group.
    private void ChangeGroup(IEditGameController controller, Tile? tile, int group)
    {
        Parameter.Group = group;
        if (tile is null) return;
        controller.OnChangeEntity(tile, this);
        foreach (var neighbor in tile.AdjacentTiles)
            if (neighbor.GetEntity<GroupBlockerPiece>() is { } other) controller.OnChangeEntity(neighbor, other);
    }
}
