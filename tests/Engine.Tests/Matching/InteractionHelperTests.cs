namespace Dovudaz.Tests.Matching;

public sealed class InteractionHelperTests
{
    [TestCase("ab/cd", 1, 0, true, true)]
    [TestCase("ab/cd", 1, 1, false, false, TestName = "Corners are no neighbours")]
    [TestCase("ab/c.", 1, 0, false, true, TestName = "An empty tile only if the game allows it")]
    [TestCase("ab/..", 1, 0, false, false, TestName = "Two empty tiles")]
    [TestCase("ab/c#", 1, 0, false, false, TestName = "A box stays")]
    [TestCase("ab/c_", 1, 0, false, false, TestName = "No tile")]
    public void Swaps_neighbours(string rows, int x, int y, bool canSwap, bool canSwapIntoEmpty)
    {
        foreach (var (game, expected) in new[] { (new PlainGame(), canSwap), (new PlainGame { EnableEmptySwap = true }, canSwapIntoEmpty) })
        {
            TestBoard board = new(rows, game: game);
            Assert.That(InteractionHelper.CanSwap(board.Session, board[0, 0], board[x, y]), Is.EqualTo(expected));
            board[x, y].Lock();
            Assert.That(InteractionHelper.CanSwap(board.Session, board[0, 0], board[x, y]), Is.False, "busy");
        }
    }

    [Test]
    public void Several_pieces_gather_and_two_of_them_merge()
    {
        MergeSpecialPieceMission mission = new(new LinePiece(ColorIndex.ALL, LineDirection.HORIZONTAL), new BombPiece(ColorIndex.ALL))
        {
            Parameter = { Goal = 1 },
        };
        TestBoard board = new("-a *b Xc d", missions: mission);
        var merge = MergeCondition.Generate(board.Session, board[0, 0], board[1, 0])!;
        merge.MergeTiles = [board[0, 0], board[1, 0], board[2, 0]];
        Assert.That(InteractionHelper.Merge(board.Session, board[2, 0], board[0, 0], board[1, 0], merge).IsCompletedSuccessfully);

        Assert.That(board.ToString(), Is.EqualTo("-a *b . d"));
        Assert.That((board.Session.AllowedMove, mission.GetRemainCount(board.Session)), Is.EqualTo((19, 0)));
        Assert.That(board.Session.Tiles.Exists(tile => tile.IsLocked()), Is.False);
    }
}
