namespace Dovudaz.Tests.Matching;

public sealed class ShuffleTests
{
    [TestCase("abcabcabc/bcabcabca/cabcabcab/abcabcabc/bcabcabca/cabcabcab/abcabcabc/bcabcabca", TestName = "Many pieces in few colours")]
    [TestCase("c##/cfd", TestName = "Four pieces")]
    public async Task A_board_that_can_offer_a_move_does_so_after_a_shuffle(string rows)
    {
        for (var seed = 0; seed < 50; seed++)
        {
            TestBoard board = new(rows, seed);
            var result = await ShuffleImplementation.Shuffle(board.Session, ShuffleReason.NO_MATCH, isUnstable: false);
            var strategy = board.Session.Initializer.InteractionStrategy;
            Assert.That((result, strategy.IsUnstable(board.Session, null), strategy.IsInteractable(board.Session, null)),
                Is.EqualTo((StepResult.FINISHED, false, true)), $"seed {seed}: {board}");
        }
    }

    [Test]
    public async Task What_is_busy_keeps_its_place()
    {
        TestBoard board = new("abcabc/bcabca/cabcab/abcabc");
        var (tile, piece) = (board[2, 1], board[2, 1].Piece);
        tile.Lock();
        Assert.That(await ShuffleImplementation.Shuffle(board.Session, ShuffleReason.ABILITY, isUnstable: false), Is.EqualTo(StepResult.FINISHED));
        Assert.That(tile.Piece, Is.SameAs(piece));
    }

    [TestCase("Red", TestName = "One colour: everything matches whatever is drawn")]
    [TestCase("Red,Blue", TestName = "Two colours")]
    public void Colours_are_drawn_with_an_end(string colors)
    {
        PlainGame game = new() { ColorNames = colors.Split(',') };
        Assert.That(new TestBoard("???/???/???", game: game).Session.Tiles.TrueForAll(tile => tile.GetColor().IsReal));
    }
}
