namespace Custom;

/// <summary>Pieces that the player owns, and that are put on the board.</summary>
public static class StartBooster
{
    private static readonly Dictionary<string, BoosterIndex> Indices = new()
    {
        ["liner"] = BoosterIndex.START_WITH_LINE_PIECE,
        ["bomb"] = BoosterIndex.START_WITH_BOMB_PIECE,
        ["rainbow"] = BoosterIndex.START_WITH_RAINBOW_PIECE,
    };

    /// <param name="itemId">In the wallet.</param>
    public static BoosterIndex ItemIdToBoosterIndex(string itemId) => Indices[itemId];
}
