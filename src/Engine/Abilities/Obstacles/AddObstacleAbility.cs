namespace Dovudaz;

/// <summary>Lays something durable on tiles and thickens it where it lies already.</summary>
/// <param name="displayType">Only this variant is laid and thickened; by default any is thickened.</param>
public abstract class AddObstacleAbility(EntityIndex entityIndex, int maxDurability, int addDurability = 1, int? displayType = null) : Ability
{
    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => targets.Length > 0;

    public override Task Run(IPlayGameController controller, Tile[] targets)
    {
        foreach (var tile in targets)
        {
            var present = displayType is { } variant ? tile.GetEntity(entityIndex, variant) : tile.GetEntity(entityIndex);
            if (!CanAdd(controller, tile, present is not null)) continue;

            if (present is not null) Thicken(controller, tile, present);
            else Lay(controller, tile);
        }

        return AfterRun(controller, targets, [.. targets]);
    }

    protected abstract bool CanAdd(IPlayGameController controller, Tile tile, bool isPresent);

    private void Thicken(IPlayGameController controller, Tile tile, Entity present)
    {
        var parameter = (IDurabilityParameter)present.GetParameter();
        parameter.Durability = Math.Clamp(parameter.Durability + addDurability, 1, maxDurability);
        controller.OnChangeEntity(tile, present);
    }

    private void Lay(IPlayGameController controller, Tile tile)
    {
        if (controller.CreateEntity(entityIndex) is not { } entity) return;

        entity.DisplayType = displayType ?? entity.DisplayType;
        ((IDurabilityParameter)entity.GetParameter()).Durability = addDurability;
        tile.SetEntity(entity);
    }
}

/// <summary>A cover: thickened wherever it lies, laid only on normal pieces.</summary>
public sealed class AddCoverAbility(int maxDurability) : AddObstacleAbility(EntityIndex.DURABLE_COVER, maxDurability)
{
    protected override bool CanAdd(IPlayGameController controller, Tile tile, bool isPresent) =>
        isPresent || tile.HasEntity(EntityIndex.NORMAL_PIECE);
}

/// <summary>A lock that moves with its piece, on normal pieces only.</summary>
public sealed class AddMovableLockAbility(int maxDurability) : AddObstacleAbility(EntityIndex.MOVABLE_MATCH_LOCK, maxDurability)
{
    protected override bool CanAdd(IPlayGameController controller, Tile tile, bool isPresent) => tile.Piece is NormalPiece;
}
