namespace Dovudaz;

/// <summary>How touches become moves.</summary>
public interface IInteractionStrategy
{
    /// <summary>
    /// Performs the move that a touch of one or two tiles stands for, with its animation, and spends it. Null when the
    /// tiles make no move.
    /// </summary>
    Task<List<IInteraction>?> Interact(IPlayGameController controller, Tile[] tiles);

    /// <summary>False if a look around the tile is enough to rule a match out.</summary>
    bool MayMatch(IPlayGameController controller, Tile tile, bool byInput) => true;

    /// <summary>The match at a tile as it stands. The caller gives the record back.</summary>
    MatchInteraction CreateMatchData(IPlayGameController controller, Tile tile, bool byInput, Tile? swappedWith = null);

    /// <summary>Every move that the board offers, worked out on a copy while it is read.</summary>
    IEnumerable<IInteraction> CreateInteractionInfos(IPlayGameController controller, BoardArea? boardArea);

    /// <summary>Whether the board offers a move at all.</summary>
    bool IsInteractable(IPlayGameController controller, BoardArea? boardArea);

    /// <summary>Whether a match stands on the board already.</summary>
    bool IsUnstable(IPlayGameController controller, BoardArea? boardArea);
}
