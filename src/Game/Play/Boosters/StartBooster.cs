namespace Custom;

/// <summary>Pieces that the player owns, and that are put on the board.</summary>
public static class StartBooster
{
    private static readonly Dictionary<string, BoosterIndex> Indices = new()
    {
        [Items.Line] = BoosterIndex.START_WITH_LINE_PIECE,
        [Items.Bomb] = BoosterIndex.START_WITH_BOMB_PIECE,
        [Items.Rainbow] = BoosterIndex.START_WITH_RAINBOW_PIECE,
    };

    /// <summary>It comes at the end of the turn; for a new level that is before the first move.</summary>
    /// <param name="session">The level.</param>
    /// <param name="itemId">Its name in the wallet.</param>
    public static void Add(CustomPlayGameController session, string itemId) =>
        ((CustomGameInitializer)session.Initializer).AddStartBooster(Indices[itemId]);
}
