namespace Dovudaz;

/// <summary>Ability that moves every treasure one tile up, against gravity.</summary>
public class TreasureMoveUpAbility : Ability
{
    public TreasureMoveUpAbility(IAbilityView? abilityView = null) => View = abilityView;

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => targets.Length > 0;

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        var treasures = controller.Tiles.FindAll(CanTarget);
        treasures.Reverse(); // treasures in upper rows move first
        if (View is not null) await ShowOnTiles(controller, targets, treasures, _ => { });

        var swaps = new PendingTasks();
        foreach (var tile in treasures)
        {
            if (!tile.HasEntity(EntityIndex.TREASURE_PIECE)) continue;

            var above = tile.GravityRiseDirectionTilesExceptPortal.ToList().Find(CanSwap);
            if (above is not null) swaps.Add(InteractionHelper.SwapAsync(controller, tile, above, SwapReason.NONE));
        }

        await swaps.All;
        await AfterRun(controller, targets, treasures);
    }

    protected virtual bool CanTarget(Tile tile) => !tile.IsLocked() && tile.HasLayer(Layer.PIECE)
        && tile.GravityRiseDirectionTiles.Count > 0 && tile.HasEntity(EntityIndex.TREASURE_PIECE) && CanSwap(tile);

    /// <summary>Excludes treasures that cover several tiles, because a swap would tear them apart.</summary>
    protected virtual bool CanSwap(Tile tile) => tile.GetSwapState() == Tile.SwapState.Possible;
}
