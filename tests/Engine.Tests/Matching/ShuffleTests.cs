namespace Dovudaz.Tests.Matching;

public sealed class ShuffleTests
{
    [TestCase("abcabcabc/bcabcabca/cabcabcab/abcabcabc/bcabcabca/cabcabcab/abcabcabc/bcabcabca", TestName = "Many pieces in few colors")]
    [TestCase("c##/cfd", TestName = "Four pieces")]
    public async Task Shuffled_board_has_a_move_and_no_match(string rows)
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
    public async Task Locked_pieces_are_not_shuffled()
    {
        TestBoard board = new("abcabc/bcabca/cabcab/abcabc");
        var (tile, piece) = (board[2, 1], board[2, 1].Piece);
        tile.Lock();
        Assert.That(await ShuffleImplementation.Shuffle(board.Session, ShuffleReason.ABILITY, isUnstable: false), Is.EqualTo(StepResult.FINISHED));
        Assert.That(tile.Piece, Is.SameAs(piece));
    }

    [TestCase("Red", TestName = "One color, which always matches")]
    [TestCase("Red,Blue", TestName = "Two colors")]
    public void Choosing_random_colors_always_ends(string colors)
    {
        PlainGame game = new() { ColorNames = colors.Split(',') };
        Assert.That(new TestBoard("???/???/???", game: game).Session.Tiles.TrueForAll(tile => tile.GetColor().IsReal));
    }
}
