namespace Dovudaz.View;

/// <summary>Opens the popups that the editor has for collectors and creators. They open at the pointer.</summary>
public sealed class LevelEditorPopupCreator : IPopupCreator
{
    public static readonly LevelEditorPopupCreator Instance = new();

    public void CreateCollectColorPopup(CollectColorPiece piece, Action changed) => PopupUtility.ShowAtMouse(new CollectColorPopup(piece, changed));

    public void CreateSelectionPopup(Creator creator, IReadOnlyList<CreatorDetail> details, Action changed) =>
        PopupUtility.ShowAtMouse(new CreatorSelectionPopup(creator, details, changed));
}
