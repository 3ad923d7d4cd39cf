namespace Coppermere.Player;

/// <summary>What ends a level.</summary>
public enum GameEndReason
{
    WIN = 0,

    /// <summary>No moves are left.</summary>
    MOVE = 1,

    TIME_BOMB = 2,

    /// <summary>The player has left.</summary>
    CANCEL = 3,
}
