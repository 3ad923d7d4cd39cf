/*
 * Lets the empty panels create their pieces first, then runs the color calculation once, and only
 * then informs the view, so that the view is updated with the state after that calculation.
 */
namespace Dovudaz;

/// <summary>Makes panels create a new special piece when the previous one is gone.</summary>
public class CheckSpecialPieceCreatorStep() : AfterMatchStep(EntityIndex.CREATE_SPECIAL_PIECE_PANEL)
{
    public override async Task<StepResult> Activate(IPlayGameController controller, bool timePaused)
    {
        if (timePaused) return StepResult.FINISHED;

        var tiles = controller.PlayingTiles.FindAll(IsValidForStep);
        if (tiles.Count == 0) return StepResult.FINISHED;

        foreach (var tile in tiles)
        {
            // A hidden piece counts as present, otherwise the panel would make a second one while
            // the first is hidden.
            if (!tile.HasLayer(Layer.PIECE) && tile.HideEntities.All(hidden => hidden.Layer != Layer.PIECE))
                tile.GetEntity<CreateSpecialPiecePanel>()!.CreatePiece(controller, tile);
        }

        controller.Initializer.RandomColorCalculator.Calculate(controller);
        if (controller.View is not { } view) return StepResult.FINISHED;

        var animations = new PendingTasks();
        // Goes over all panels, including those that made nothing this turn.
        foreach (var tile in tiles)
        {
            if (tile.Piece is { } piece) view.OnUpdateEntity(tile, piece);
            animations.Add(view.OnMakeEntity(tile, tile.Piece, MakeEntityReason.SPECIAL_PIECE_CREATOR_PANEL));
        }

        await animations.All;
        return StepResult.FINISHED;
    }
}
