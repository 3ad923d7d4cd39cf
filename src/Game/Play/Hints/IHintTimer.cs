namespace Custom;

/// <summary>Helps a player who has not touched the board for a while.</summary>
internal interface IHintTimer
{
    /// <summary>Every frame while the player has the word.</summary>
    void UpdateTimer();

    /// <summary>The board was touched, or the level is left.</summary>
    void Reset();
}
