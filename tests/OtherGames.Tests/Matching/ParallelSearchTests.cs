namespace Dovudaz.Tests.Matching;

public sealed class ParallelSearchTests
{
    [Test]
    public void Parallel_search_finds_the_same_moves_as_the_normal_search([Range(1, 40)] int seed)
    {
        Random random = new(seed);
        string[] cells = ["a", "b", "c", "d", "a", "b", "c", "d", "%", "*", "=a", "#", "_", "-b", "O"];
        var rows = Enumerable.Range(0, 8).Select(_ => string.Join(' ', Enumerable.Range(0, 8).Select(_ => cells[random.Next(cells.Length)])));
        PlayGameController session = new(new PlainGame(), seed: seed);
        TextBoard.Load(session, string.Join('\n', rows), missions: PlainGame.EndlessGoal());
        Assert.That(Moves(new Match3InteractionStrategyToJob()), Is.EqualTo(Moves(new Match3InteractionStrategy())));

        string[] Moves(Match3InteractionStrategy strategy) =>
            [.. strategy.CreateInteractionInfos(session, null).Select(move =>
                $"{move.GetType().Name} {move.Priority} {string.Join(' ', move.InputTiles.Concat(move.TargetTiles).Select(tile => tile.Index))}")];
    }
}
