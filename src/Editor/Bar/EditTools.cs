using Dovudaz.View;
using VelModule.Revertix;

namespace Custom;

/// <summary>All tools of the editor: icons on the toolbar, hot keys, or both. Tooltips and the list of keys use the same table.</summary>
internal static class EditTools
{
    public static IReadOnlyList<Tool> Make(EditView editor, EditTool palette)
    {
        var files = editor.FileManager;
        var level = editor.Inspector;
        var board = editor.Board;
        var selection = editor.Selection;
        return
        [
            new("back", new("Previous level", () => files.MovePrevLevel().Forget(), Key.LeftBracket)) { IsUsable = () => files.LevelIndex > 1 },
            new("next", new("Next level", () => files.MoveNextLevel().Forget(), Key.RightBracket)),

            new("sign_new_level", new("New level", () => files.CreateNewLevel().Forget(), Key.N, Key.LeftControl)) { BeginsGroup = true },
            new("sign_save", new("Saves the level", Save, Key.S, Key.LeftControl)),
            new("sign_folder", new("Opens the folder of the levels", files.OpenFolder)),
            new("sign_reset", new("Resets the level, or undoes the last save", () => files.InitializeLevel().Forget(), Key.R, Key.LeftControl)),

            new("sign_undo", new("Undo", level.Undo, Key.Z, Key.LeftControl) { IsCommon = true, Repeats = true })
            {
                BeginsGroup = true, IsUsable = () => RevertixHelper.DoStack.Count > 0,
            },
            new("sign_redo", new("Redo", level.Redo, Key.Z, Key.LeftControl, Key.LeftShift) { IsCommon = true, Repeats = true })
            {
                IsUsable = () => RevertixHelper.UndoStack.Count > 0,
            },
            new(null, new("Redo", level.Redo, Key.Y, Key.LeftControl) { IsCommon = true, Repeats = true }),

            new("copy", new("Copies the selected tiles", CopyAndPasteHelper.Copy, Key.C, Key.LeftControl) { IsCommon = true })
            {
                BeginsGroup = true, IsUsable = () => selection.AnySelected,
            },
            new("sign_paste", new("Pastes the copied tiles", CopyAndPasteHelper.Paste, Key.V, Key.LeftControl) { IsCommon = true })
            {
                IsUsable = CopyAndPasteHelper.HasCopied,
            },
            new("sign_erase", new("Erases the pieces on the selected tiles", selection.Erase, Key.Delete)) { IsUsable = () => selection.AnySelected },

            new("sign_layer_off", new("Hides the top layer", () => ChangeLayers(board.LayerUp), Key.Up))
            {
                BeginsGroup = true, IsUsable = () => !selection.AnySelected,
            },
            new("sign_layer_on", new("Shows one more layer", () => ChangeLayers(board.LayerDown), Key.Down))
            {
                IsUsable = () => board.HidesLayers && !selection.AnySelected,
            },

            new("sign_coordinates", new("Shows the numbers of the tiles", board.ShowCoordinate, Key.Comma)) { IsOn = () => board.ShowsCoordinates },
            new("sign_minimap", new("Shows a map of the board; also while Shift is held", () => editor.MiniMap.IsOn = !editor.MiniMap.IsOn))
            {
                IsOn = () => editor.MiniMap.IsOn,
            },
            new("sign_keyboard", new("Shows all keys", EditView.ShowKeys, Key.F1)),

            new(null, new("Plays the level", () => editor.Play().Forget(), Key.A)),
            new(null, new("Opens the settings of the piece under the pointer", editor.PiecePopups.ShowPiecePopup, Key.C)),
            new(null, new("Clears the selection", Deselect, Key.Escape)),
        ];

        // Saves the level. First applies the text of the focused field, as a click on the button would. The field then gets the focus back.
        void Save()
        {
            var field = FocusedField.Current.Field;
            FocusedField.Current.Field = null;
            if (PopupUtility.CurrentPopup is not null) return; // a message says why the field's text is invalid, so nothing is saved
            FocusedField.Current.Field = field;
            files.SaveLevel().Forget();
        }

        // Does nothing while tiles are selected, because the arrow keys then move the selection.
        void ChangeLayers(Action change)
        {
            if (!selection.AnySelected) change();
        }

        void Deselect()
        {
            if (palette.Selected is not null) palette.UnSelectEntity();
            else selection.StepBack();
        }
    }
}
