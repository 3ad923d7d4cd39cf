namespace Dovudaz.Tests.Entities;

public sealed class GrowTests
{
    // A move, and what has become of the piece at the left.
    [TestCase("GROW2 c d a a b/c d c b d a", 5, 3, 2, TestName = "Left alone, it thickens and spreads")]
    [TestCase("GROW2 a a b/c d c a", 3, 1, 1, TestName = "Hit, it pauses")]
    public void Grows_after_a_turn(string rows, int x, int durability, int count)
    {
        TestBoard board = new(rows, game: new PlainGame(new CheckGrowStep(displayType: 0)));
        board.Swap(x, 0, Direction.UP);
        Assert.That((((GrowPiece)board[0, 1].Piece!).Durability, CountGrown(board)), Is.EqualTo((durability, count)));
    }

    [TestCase("GROW a b c", "2 2 3 3 4", TestName = "What has just grown waits a turn before it spreads")]
    [TestCase("ROOT a b c", "1 1 2 2 3", TestName = "A root sprouts and stays")]
    [TestCase("GROW =a b c", "1 1 1 1 1", TestName = "Chains keep it out")]
    [TestCase("GROW # b c", "1 1 1 1 1", TestName = "Boxes keep it out")]
    public async Task Spreads_turn_by_turn(string rows, string counts)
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
    public void A_seed_leaves_a_grow_piece_that_the_same_blast_spares()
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
    public void A_spread_cover_has_its_places(string tile, bool expected)
    {
        TestBoard board = new($"{tile} .");
        Assert.That(new Spread().CanCreateOnTile(board[0, 0]), Is.EqualTo(expected));
    }

    private static int CountGrown(TestBoard board) => board.Session.GetEntityCount(EntityIndex.GROW_PIECE);
}
