namespace Dovudaz.View;

/// <summary>Opens popups for pieces that have more settings than the board can show.</summary>
public interface IPopupCreator
{
    void CreateCollectColorPopup(CollectColorPiece piece, Action changed);

    /// <param name="details">Everything that creators of this game can make.</param>
    void CreateSelectionPopup(Creator creator, IReadOnlyList<CreatorDetail> details, Action changed);
}
