namespace Custom;

/// <summary>Special pieces with which a player starts a level. Each gets the color of the fruit that it replaces.</summary>
internal static class StartBoosters
{
    private static readonly ColorIndex RandomColor = ColorIndex.RANDOM;

    public static Entity[] PiecesOf(BoosterIndex booster) => booster switch
    {
        BoosterIndex.START_WITH_LINE_PIECE =>
            [new CustomLinePiece(RandomColor, LineDirection.HORIZONTAL), new CustomLinePiece(RandomColor, LineDirection.VERTICAL)],
        BoosterIndex.START_WITH_BOMB_PIECE => [new CustomBombPiece(RandomColor)],
        BoosterIndex.START_WITH_RAINBOW_PIECE => [new CustomRainbowPiece()],
        BoosterIndex.START_WITH_LINE_AND_BOMB_PIECE => [new CustomLinePiece(RandomColor, LineDirection.RANDOM), new CustomBombPiece(RandomColor)],
        _ => [],
    };

    /// <summary>Returns the reward for a winning streak: one piece for each win.</summary>
    public static Entity[] GetWinStreakPieces(int winStreak) =>
    [
        .. Enumerable.Range(0, winStreak / 2).Select(_ => new CustomLinePiece(RandomColor, LineDirection.RANDOM)),
        .. Enumerable.Range(0, winStreak - winStreak / 2).Select(_ => new CustomBombPiece(RandomColor)),
    ];

    /// <summary>
    /// Returns a copy to be placed on the board, with a random direction for a line piece.
    /// The level's own random numbers can't be used, because the boosters of a new level are prepared before it exists.
    /// </summary>
    public static Entity PrepareCopy(Entity piece)
    {
        var copy = piece.Clone();
        if (copy is LinePiece { LineDirection: LineDirection.RANDOM } line)
            line.LineDirection = Random.Shared.Next(2) == 0 ? LineDirection.HORIZONTAL : LineDirection.VERTICAL;
        return copy;
    }
}
