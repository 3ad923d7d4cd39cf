namespace Custom;

/// <summary>Helps a player who has not touched the board for a while.</summary>
internal interface IHintTimer
{
    /// <summary>Every frame while it is the player's turn.</summary>
    void UpdateTimer();

    /// <summary>The board was touched, or the level is left.</summary>
    void Reset();
}
