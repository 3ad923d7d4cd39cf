namespace Coppermere.Player;

public enum GameEndReason
{
    WIN = 0,

    /// <summary>No moves are left.</summary>
    MOVE = 1,

    TIME_BOMB = 2,

    /// <summary>The player has left the level.</summary>
    CANCEL = 3,
}
