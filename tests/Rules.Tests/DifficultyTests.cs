namespace Custom.Tests;

public sealed class DifficultyTests
{
    private const int Games = 60;
    private const int Moves = 20;
    private const int Endless = 100_000;

    [Test]
    public void More_falling_fruits_match_after_many_failures()
    {
        var enough = ConfigurationUtility.GetCurrentConfiguration().MaximumFailCount;
        Assert.That(CountFruits(enough), Is.GreaterThan(CountFruits(enough - 1)));
    }

    /// <returns>Number of fruits matched in many games. The games have the same seeds for any number of fails.</returns>
    private static int CountFruits(int fails) => Enumerable.Range(0, Games).Sum(seed =>
    {
        using CustomPlayGameController session = new(new CustomGameInitializer(), seed: seed);
        session.CalculateDynamicDifficulty(fails);
        TextBoard.Load(session, "+++++++" + string.Concat(Enumerable.Repeat("\n???????", 7)), Moves, GameBoard.Collect(Endless));
        session.StartGame();
        while (session.Settle() && session.GetAllowedMove() > 0 && session.GetInteractionInfo() is { } move)
            session.HandleUserInput(Array.ConvertAll(move.InputTiles, tile => session.Tiles[tile.Index]));
        return Endless - session.Missions[0]!.GetRemainCount(session);
    });
}
