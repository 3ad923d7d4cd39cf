namespace Dovudaz.Tests.Matching;

public sealed class Match3InteractionStrategyTests
{
    [Test]
    public void Whoever_needs_only_one_move_leaves_no_copy_of_the_board_behind()
    {
        Counting game = new();
        TestBoard board = new("aab/bca", game: game);
        Assert.That(game.InteractionStrategy.CreateInteractionInfos(board.Session, boardArea: null).First().InputTiles, Has.Length.EqualTo(2));
        Assert.That(game.Destroyed, Is.EqualTo(board.Session.Tiles.Count));
    }

    private sealed class Counting : PlainGame, IGameInitializer
    {
        public int Destroyed { get; private set; }

        void IGameInitializer.DestroyTile(Tile tile) => Destroyed++;
    }
}
