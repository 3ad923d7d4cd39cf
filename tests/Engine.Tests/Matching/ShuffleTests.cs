namespace Dovudaz.Tests.Matching;

public sealed class ShuffleTests
{
    [Test]
    public void A_cover_that_could_move_stays_over_a_special_piece()
    {
        TestBoard board = new("a *b c a b c/b c a b c a/c a b c a b");
        board[1, 2].AddOrUpdateEntity(new DurableCover(1));
        board.Use(new ShuffleAllAbility(canMatch: false), board[0, 0]);
        Assert.That(board[1, 2].Piece, Is.InstanceOf<BombPiece>());
        Assert.That(board[1, 2].HasLayer(Layer.COVER));
    }

    [TestCase("Red", TestName = "One colour: everything matches whatever is drawn")]
    [TestCase("Red,Blue", TestName = "Two colours")]
    public void Colours_are_drawn_with_an_end(string colors)
    {
        PlainGame game = new() { ColorNames = colors.Split(',') };
        Assert.That(new TestBoard("???/???/???", game: game).Session.Tiles.TrueForAll(tile => tile.GetColor().IsReal));
    }
}
