namespace Dovudaz.Tests.Matching;

public sealed class InteractionHelperTests
{
    [TestCase("ab/cd", 1, 0, true, true)]
    [TestCase("ab/cd", 1, 1, false, false, TestName = "Diagonal tiles can't be swapped")]
    [TestCase("ab/c.", 1, 0, false, true, TestName = "An empty tile can be swapped only if the game allows it")]
    [TestCase("ab/..", 1, 0, false, false, TestName = "Two empty tiles can't be swapped")]
    [TestCase("ab/c#", 1, 0, false, false, TestName = "A box can't be swapped")]
    [TestCase("ab/c_", 1, 0, false, false, TestName = "A hole can't be swapped")]
    public void Neighbors_can_be_swapped(string rows, int x, int y, bool canSwap, bool canSwapIntoEmpty)
    {
        foreach (var (game, expected) in new[] { (new PlainGame(), canSwap), (new PlainGame { EnableEmptySwap = true }, canSwapIntoEmpty) })
        {
            TestBoard board = new(rows, game: game);
            Assert.That(InteractionHelper.CanSwap(board.Session, board[0, 0], board[x, y]), Is.EqualTo(expected));
            board[x, y].Lock();
            Assert.That(InteractionHelper.CanSwap(board.Session, board[0, 0], board[x, y]), Is.False, "locked");
        }
    }

    [Test]
    public void Two_of_several_gathered_pieces_are_merged()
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
