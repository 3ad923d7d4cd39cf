namespace Dovudaz.Tests.Entities;

public sealed class GrowTests
{
    // Each case: a board, the column of the move, and the expected durability and number of grow pieces.
    [TestCase("GROW2 c d a a b/c d c b d a", 5, 3, 2, TestName = "Grows and spreads if not hit")]
    [TestCase("GROW2 a a b/c d c a", 3, 1, 1, TestName = "Does not grow if hit")]
    public void Grow_piece_grows_after_a_turn_without_hits(string rows, int x, int durability, int count)
    {
        TestBoard board = new(rows, game: new PlainGame(new CheckGrowStep(displayType: 0)));
        board.Swap(x, 0, Direction.UP);
        Assert.That((((GrowPiece)board[0, 1].Piece!).Durability, CountGrown(board)), Is.EqualTo((durability, count)));
    }

    [TestCase("GROW a b c", "2 2 3 3 4", TestName = "A new piece waits one turn before it spreads")]
    [TestCase("ROOT a b c", "1 1 2 2 3", TestName = "A root spreads and stays")]
    [TestCase("GROW =a b c", "1 1 1 1 1", TestName = "A lock stops a grow piece")]
    [TestCase("GROW # b c", "1 1 1 1 1", TestName = "A box stops a grow piece")]
    public async Task Grow_pieces_spread_every_turn(string rows, string counts)
    {
        TestBoard board = new(rows);
        CheckGrowStep step = new(displayType: 0);
        List<int> grown = [];
        while (grown.Count < 5)
        {
            await step.Activate(board.Session, timePaused: true);
            await step.Activate(board.Session, timePaused: false);
            grown.Add(CountGrown(board));
        }

        Assert.That(string.Join(' ', grown), Is.EqualTo(counts));
    }

    [Test]
    public void Seed_leaves_a_grow_piece_that_survives_the_same_hit()
    {
        TestBoard board = new("SEED2 _");
        board.Hit(0, 0);
        Assert.That(board.ToString(), Is.EqualTo("SEED _"));

        board[0, 0].Hit(board.Session, HitType.ABILITY, hitAbility: null, hasSpread: false);
        board[0, 0].Hit(board.Session, HitType.ABILITY, hitAbility: null, hasSpread: false);
        Assert.That(board.ToString(), Is.EqualTo("GROW _"));
    }

    [TestCase("a", true)]
    [TestCase("#", true)]
    [TestCase("aSPREAD", false)]
    [TestCase("_", false)]
    [TestCase("+", false)]
    [TestCase("ROOT", false)]
    [TestCase("aPAINT", false)]
    [TestCase("aTURN", false)]
    [TestCase("aWRAP", false)]
    [TestCase("aMAKE", false)]
    public void Spread_cover_is_allowed_only_on_some_tiles(string tile, bool expected)
    {
        TestBoard board = new($"{tile} .");
        Assert.That(new Spread().CanCreateOnTile(board[0, 0]), Is.EqualTo(expected));
    }

    private static int CountGrown(TestBoard board) => board.Session.GetEntityCount(EntityIndex.GROW_PIECE);
}
