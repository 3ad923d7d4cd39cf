namespace Dovudaz;

/// <summary>Turns touches into moves, and finds possible moves.</summary>
public interface IInteractionStrategy
{
    /// <summary>
    /// Performs the move for one or two touched tiles, including its animation, and subtracts it from the moves left. Returns
    /// null if these tiles don't make a move, and an empty list if a swap had no result and was reverted, which costs no move.
    /// </summary>
    Task<List<IInteraction>?> Interact(IPlayGameController controller, Tile[] tiles);

    /// <summary>Quick test. Returns false if the neighbors of the tile rule out a match.</summary>
    bool MayMatch(IPlayGameController controller, Tile tile, bool byInput) => true;

    /// <summary>Finds the match at a tile on the current board. The caller must execute the match or return the object to the pool.</summary>
    MatchInteraction CreateMatchData(IPlayGameController controller, Tile tile, bool byInput, Tile? swappedWith = null);

    /// <summary>Enumerates all possible moves, using a copy of the board.</summary>
    IEnumerable<IInteraction> CreateInteractionInfos(IPlayGameController controller, BoardArea? boardArea);

    /// <summary>The board has at least one possible move.</summary>
    bool IsInteractable(IPlayGameController controller, BoardArea? boardArea);

    /// <summary>The board already has a match.</summary>
    bool IsUnstable(IPlayGameController controller, BoardArea? boardArea);
}
