using Dovudaz.View;

namespace Custom;

/// <summary>Opens the box of what lies under the pointer, if it has one.</summary>
internal sealed class PieceBoxes(EditView editor, BoardHand hand)
{
    public void ShowPiecePopup()
    {
        if (hand.Tile is not { } tile) return;
        var (popups, board) = (editor.Initializer.PopupCreator, editor.Inspector.EditGameController);
        if (tile.GetEntity<Creator>() is { } creator) popups.CreateSelectionPopup(creator, board.Initializer.CreatorEntities, () => Report(creator));
        if (tile.GetEntity<CollectColorPiece>() is { } stump) popups.CreateCollectColorPopup(stump, () => Report(stump));

        void Report(Entity entity) => editor.Inspector.Edit(() => board.OnChangeEntity(tile, entity));
    }
}
