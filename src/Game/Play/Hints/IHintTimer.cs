namespace Custom;

/// <summary>A hint for players who haven't touched the board for a while.</summary>
internal interface IHintTimer
{
    /// <summary>Called in every frame while it is the player's turn.</summary>
    void UpdateTimer();

    /// <summary>Called when the board is touched or the level is left.</summary>
    void Reset();
}
