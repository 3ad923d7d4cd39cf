namespace Dovudaz;

/// <summary>
/// Sums over the tiles of one board, kept by the tiles themselves, so that the questions of every frame cost one look
/// instead of a walk over the board.
/// </summary>
internal sealed class BoardTally
{
    /// <summary>Locks of all kinds held on the board.</summary>
    public int Locks;

    /// <summary>Tiles due for the match search.</summary>
    public int Checked;

    /// <summary>Grows with everything that may set pieces in motion or make a match.</summary>
    public int Changes;

    /// <summary>Every rule that an entity ever brought to this board: what is not in here needs no search.</summary>
    public Nature Known;

    public bool Knows(Nature rule) => (Known & rule) != 0;
}
