/*
 * Selects the movable treasures, lets the ability's own view present them, then swaps each with a
 * tile further up. Both view steps need the ability's view and the controller's; without either,
 * the swaps start right away.
 */
namespace Dovudaz;

/// <summary>Lifts every treasure one tile towards where pieces come from.</summary>
public class TreasureMoveUpAbility : Ability
{
    public TreasureMoveUpAbility(IAbilityView? abilityView = null) => View = abilityView;

    public override bool CanUseAbility(IPlayGameController controller, Tile[] targets) => targets.Length > 0;

    public override async Task Run(IPlayGameController controller, Tile[] targets)
    {
        var treasures = controller.Tiles.FindAll(CanTarget);
        treasures.Reverse(); // upper rows first
        var (own, view) = (View, controller.View);
        if (own is not null && view is not null)
        {
            foreach (var tile in treasures) tile.Lock();
            // The tiles stay locked until the view reports them, and the swaps wait for this step
            // to finish.
            await GuardedView.ShowTiles(controller.Clock, treasures, tile => tile.Unlock(),
                report => own.OnPrepareAbility(view, this, targets, treasures, report));
        }

        var swaps = new PendingTasks();
        foreach (var tile in treasures)
        {
            // The treasure may have left this tile during the presentation or through an earlier
            // swap.
            if (!tile.HasEntity(EntityIndex.TREASURE_PIECE)) continue;

            // Takes the first movable tile in rise order, leaving out portals; if there is none,
            // the treasure stays where it is.
            var above = tile.GravityRiseDirectionTilesExceptPortal.ToList().Find(CanSwap);
            if (above is not null) swaps.Add(InteractionHelper.SwapAsync(controller, tile, above, SwapReason.NONE));
        }

        // Swaps overlap, so OnAfterRun has to wait for all of them.
        await swaps.All;
        if (own is not null && view is not null) await GuardedView.Show(controller.Clock, () => own.OnAfterRun(view, this, targets, treasures));
    }

    protected virtual bool CanTarget(Tile tile) => !tile.IsLocked() && tile.HasLayer(Layer.PIECE)
        && tile.GravityRiseDirectionTiles.Count > 0 && tile.HasEntity(EntityIndex.TREASURE_PIECE) && tile.CanMove();

    protected virtual bool CanSwap(Tile tile) => tile.CanMove();
}
