namespace Dovudaz.Tests.Session;

/// <summary>Levels are tuned by playing them with seeds, so the result for a seed must never change.</summary>
public sealed class SeedTests
{
    private const string Board = """
        + + +   + +   + + +
        ? ? ?   ? ?   ? ? ?
        ? _ =2? ? #2  ? ~ ?
        ? ? ?   ? *?  ? ? ?
        ? ? #1  _ #1  ? ? ?
        ? ? ?:  ? ?:  ? ? ?
        ? , ?   ? =1? ? _ ?
        ? ? ?   ? ?   ? ? ?
        """;

    [TestCase(1, 11760, 279)]
    [TestCase(2, 8160, 179)]
    [TestCase(3, 11460, 234)]
    public void Same_seed_always_plays_the_same_game(int seed, int score, int draws)
    {
        Random random = new(seed);
        using PlayGameController session = new(new PlainGame(PlainGame.AllSteps()), seed: seed);
        TextBoard.Load(session, Board, moves: 30, PlainGame.EndlessGoal());
        session.StartGame();
        while (session.Settle() && session.GetCurrentStateIndex() == GameStateIndex.READY)
        {
            var moves = session.Initializer.InteractionStrategy.CreateInteractionInfos(session, null).ToList();
            session.HandleUserInput(Array.ConvertAll(moves[random.Next(moves.Count)].InputTiles, tile => session.Tiles[tile.Index]));
        }

        Assert.That((session.Score, session.Random.ReferenceCount), Is.EqualTo((score, draws)));
    }
}
