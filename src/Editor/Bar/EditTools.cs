using Dovudaz.View;
using VelModule.HotKeyView;
using VelModule.Revertix;

namespace Custom;

/// <summary>All that the bar and the keys can do. Tips and the list of keys read the same rows.</summary>
internal static class EditTools
{
    public static IReadOnlyList<Tool> Make(EditView editor, EditTool palette)
    {
        var (level, board) = (editor.Inspector, editor.Board);
        return
        [
            new("back", new("The level before", () => level.MovePrevLevel().Forget(), Key.LeftBracket)) { IsUsable = () => level.LevelIndex > 1 },
            new("next", new("The next level", () => level.MoveNextLevel().Forget(), Key.RightBracket)),

            new("sign_save", new("Saves the level", () => level.SaveLevel(), Key.S, Key.LeftControl)) { BeginsGroup = true },

            new("sign_undo", new("One step back", level.Undo, Key.Z, Key.LeftControl)) { BeginsGroup = true, IsUsable = () => RevertixHelper.DoStack.Count > 0 },
            new("sign_redo", new("One step on again", level.Redo, Key.Z, Key.LeftControl, Key.LeftShift)) { IsUsable = () => RevertixHelper.UndoStack.Count > 0 },
            new(null, new("One step on again", level.Redo, Key.Y, Key.LeftControl)),

            new("sign_layer_off", new("Takes the top layer from sight", board.LayerUp, Key.Up)) { BeginsGroup = true },
            new("sign_layer_on", new("Shows one more layer", board.LayerDown, Key.Down)) { IsUsable = () => board.HidesLayers },

            new("sign_coordinates", new("Numbers of the tiles", board.ShowCoordinate, Key.Comma)) { IsOn = () => board.ShowsCoordinates },

            new(null, new("Plays the level", () => editor.Play().Forget(), Key.A)),
            new(null, new("Chooses what a machine makes, or a stump wants", editor.PieceBoxes.ShowPiecePopup, Key.C)),
            new(null, new("Puts back what is chosen in the palette", palette.UnSelectEntity, Key.Escape)),
        ];
    }
}
