namespace Dovudaz.View;

/// <summary>Opens popups for pieces that have more settings than the board can show.</summary>
public interface IPopupCreator
{
    void CreateCollectColorPopup(CollectColorPiece piece, Action changed);

    /// <param name="details">All pieces that this game's creators (entities that make new pieces) can make.</param>
    void CreateSelectionPopup(Creator creator, IReadOnlyList<CreatorDetail> details, Action changed);
}
