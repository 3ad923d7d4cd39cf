namespace Custom.Tests;

public sealed class DifficultyTests
{
    private const int Games = 60;
    private const int Moves = 20;
    private const int Endless = 100_000;

    [Test]
    public void After_many_fails_more_fruits_fall_into_matches()
    {
        var enough = ConfigurationUtility.GetCurrentConfiguration().MaximumFailCount;
        Assert.That(CountFruits(enough), Is.GreaterThan(CountFruits(enough - 1)));
    }

    /// <returns>All that were matched in many games, each with the same seed for any number of fails.</returns>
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
