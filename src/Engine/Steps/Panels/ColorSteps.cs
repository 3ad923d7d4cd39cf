/*
 * Both steps set the color in Change, which PanelStep.Activate calls for each valid tile, and hand
 * back the view's animation for it to await.
 */
namespace Dovudaz;

/// <summary>Gives pieces the color of the panel that they are on.</summary>
public class CheckChangeColorStep() : PanelStep(EntityIndex.CHANGE_COLOR_PANEL)
{
    protected override Task? Change(IPlayGameController controller, Tile tile)
    {
        // A piece with NO_COLOR stays as it is, even on a panel.
        if (tile.GetEntity(Layer.PANEL) is not ChangeColorPanel panel || tile.Piece is not IColor piece || piece.Color == ColorIndex.NO_COLOR)
            return null;

        piece.Color = panel.Color.IsReal ? panel.Color : controller.CalculateRandomColor();
        // Without a view the result is a completed task, because null would tell PanelStep that
        // nothing changed and the tile would not be marked as Checked.
        return controller.View?.OnChangeColor(tile, tile.Piece) ?? Task.CompletedTask;
    }
}

/// <summary>Gives chameleons a new random color every turn.</summary>
public class CheckChameleonStep() : PanelStep(EntityIndex.CHAMELEON_PIECE)
{
    protected override List<Tile> GetTiles(IPlayGameController controller) => controller.PlayingTiles;

    protected override Task? Change(IPlayGameController controller, Tile tile)
    {
        if (tile.Piece is not IColor chameleon) return null;

        chameleon.Color = controller.CalculateRandomColor();
        return controller.View?.OnChangeColor(tile, tile.Piece) ?? Task.CompletedTask;
    }
}
