using Dovudaz.View;

namespace Custom;

/// <summary>Opens the popup for the entity under the pointer, if it has one.</summary>
internal sealed class PiecePopups(EditView editor, BoardInput input)
{
    public void ShowPiecePopup()
    {
        if (input.Tile is not { } tile) return;
        var popups = editor.Initializer.PopupCreator;
        var board = editor.Inspector.EditGameController;
        if (tile.GetEntity<Creator>() is { } creator) popups.CreateSelectionPopup(creator, board.Initializer.CreatorEntities, () => Report(creator));
        if (tile.GetEntity<CollectColorPiece>() is { } stump) popups.CreateCollectColorPopup(stump, () => Report(stump));

        void Report(Entity entity) => editor.Inspector.Edit(() => board.OnChangeEntity(tile, entity));
    }
}
