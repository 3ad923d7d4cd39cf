namespace Dovudaz.View;

/// <summary>Opens boxes for what a piece holds and a board can't show.</summary>
public interface IPopupCreator
{
    /// <param name="piece">Whose colors are chosen.</param>
    /// <param name="changed">Told after each change.</param>
    void CreateCollectColorPopup(CollectColorPiece piece, Action changed);

    /// <param name="creator">The creator whose things are chosen.</param>
    /// <param name="details">All that creators of this game can make.</param>
    /// <param name="changed">Told after each change.</param>
    void CreateSelectionPopup(Creator creator, IReadOnlyList<CreatorDetail> details, Action changed);
}
