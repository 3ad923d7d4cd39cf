namespace Dovudaz;

/// <summary>Adds obstacles to tiles, or increases the durability of those already there.</summary>
/// <param name="displayType">Limits the ability to one variant; null for any.</param>
public abstract class AddObstacleAbility(EntityIndex entityIndex, int maxDurability, int addDurability = 1, int? displayType = null) : Ability
{
    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => targets.Length > 0;

    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        foreach (var tile in targets)
        {
            var existing = displayType is { } variant ? tile.GetEntity(entityIndex, variant) : tile.GetEntity(entityIndex);
            if (!CanAdd(controller, tile, existing is not null)) continue;

            if (existing is not null) Strengthen(controller, tile, existing);
            else Place(controller, tile);
        }

        return AfterRun(controller, targets, [.. targets]);
    }

    protected abstract bool CanAdd(IPlayGameController controller, Tile tile, bool isPresent);

    private void Strengthen(IPlayGameController controller, Tile tile, Entity existing)
    {
        var parameter = (IDurabilityParameter)existing.GetParameter();
        parameter.Durability = Math.Clamp(parameter.Durability + addDurability, 1, maxDurability);
        controller.OnChangeEntity(tile, existing);
    }

    private void Place(IPlayGameController controller, Tile tile)
    {
        if (controller.CreateEntity(entityIndex) is not { } entity) return;

        entity.DisplayType = displayType ?? entity.DisplayType;
        ((IDurabilityParameter)entity.GetParameter()).Durability = addDurability;
        tile.SetEntity(entity);
    }
}

/// <summary>Adds covers over pieces. New ones are placed only on normal pieces, existing ones are strengthened anywhere.</summary>
public sealed class AddCoverAbility(int maxDurability) : AddObstacleAbility(EntityIndex.DURABLE_COVER, maxDurability)
{
    protected override bool CanAdd(IPlayGameController controller, Tile tile, bool isPresent) =>
        isPresent || tile.HasEntity(EntityIndex.NORMAL_PIECE);
}

/// <summary>Adds locks that move with their pieces, on normal pieces only.</summary>
public sealed class AddMovableLockAbility(int maxDurability) : AddObstacleAbility(EntityIndex.MOVABLE_MATCH_LOCK, maxDurability)
{
    protected override bool CanAdd(IPlayGameController controller, Tile tile, bool isPresent) => tile.Piece is NormalPiece;
}
