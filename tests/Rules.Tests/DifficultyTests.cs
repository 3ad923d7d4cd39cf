namespace Custom.Tests;

public sealed class DifficultyTests
{
    private const int Games = 60;
    private const int Moves = 20;
    private const int Endless = 100_000;

    [Test]
    public void More_falling_fruits_match_after_many_losses()
    {
        var maximum = ConfigurationUtility.GetCurrentConfiguration().MaximumFailCount;
        Assert.That(CountFruits(maximum), Is.GreaterThan(CountFruits(maximum - 1)));
    }

    /// <returns>Number of fruits matched in many games. Always uses the same seeds.</returns>
    private static int CountFruits(int losses) => Enumerable.Range(0, Games).Sum(seed =>
    {
        using CustomPlayGameController session = new(new CustomGameInitializer(), seed: seed);
        session.CalculateDynamicDifficulty(losses);
        TextBoard.Load(session, "+++++++" + string.Concat(Enumerable.Repeat("\n???????", 7)), Moves, GameBoard.Collect(Endless));
        session.StartGame();
        while (session.Settle() && session.GetAllowedMove() > 0 && session.GetInteractionInfo() is { } move)
            session.HandleUserInput(Array.ConvertAll(move.InputTiles, tile => session.Tiles[tile.Index]));
        return Endless - session.Missions[0]!.GetRemainCount(session);
    });
}
