namespace Custom;

/// <summary>Shows something on the board while the player isn't touching it, such as a possible move.</summary>
internal interface IHintTimer
{
    /// <summary>Called in every frame while it is the player's turn.</summary>
    void UpdateTimer();

    /// <summary>Called when the board is touched or the level is left.</summary>
    void Reset();
}
