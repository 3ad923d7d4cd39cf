namespace Dovudaz.Tests.Matching;

public sealed class Match3InteractionStrategyTests
{
    [Test]
    public void Board_copy_is_destroyed_after_reading_only_the_first_move()
    {
        CountingGame game = new();
        TestBoard board = new("aab/bca", game: game);
        Assert.That(game.InteractionStrategy.CreateInteractionInfos(board.Session, boardArea: null).First().InputTiles, Has.Length.EqualTo(2));
        Assert.That(game.Destroyed, Is.EqualTo(board.Session.Tiles.Count));
    }

    private sealed class CountingGame : PlainGame, IGameInitializer
    {
        public int Destroyed { get; private set; }

        void IGameInitializer.DestroyTile(Tile tile) => Destroyed++;
    }
}
