namespace Custom;

/// <summary>Puts special pieces on the board that the player has chosen before the level, or got together with more moves.</summary>
public static class StartBooster
{
    private static readonly Dictionary<string, BoosterIndex> Indices = new()
    {
        [Items.Line] = BoosterIndex.START_WITH_LINE_PIECE,
        [Items.Bomb] = BoosterIndex.START_WITH_BOMB_PIECE,
        [Items.Rainbow] = BoosterIndex.START_WITH_RAINBOW_PIECE,
    };

    /// <summary>Adds a booster to the board at the end of the turn. In a new level that is before the first move.</summary>
    /// <param name="itemId">Name of the booster in the wallet.</param>
    public static void Add(CustomPlayGameController session, string itemId) =>
        ((CustomGameInitializer)session.Initializer).AddStartBooster(Indices[itemId]);
}
