namespace Custom.Tests.Steps;

/// <summary>Followers break through everything on their road, and leave new fruits behind.</summary>
public sealed class FollowerTests
{
    [TestCase("WALKERaR bR cR dR", 2, 2, TestName = "Fruits give way")]
    [TestCase("WALKERaR #3R bR cR", 1, 1, TestName = "Even a strong box gives way")]
    [TestCase("WALKERaR ABSORBR bR cR", 1, 1, TestName = "A piece that no hit destroys swaps places with the follower")]
    [TestCase("WALKERaR + _ _", 3, 0, TestName = "The follower stops before a creator")]
    [TestCase("WALKERaR HOMEaR bR cR", 3, -1, TestName = "The follower leaves the board at its goal")]
    [TestCase("WALKERaR bR cR dR", 2, 2, "e e:PUZZLE f e", TestName = "A jigsaw lies beneath the road")]
    public void Follower_moves_along_its_road(string row, int steps, int expected, string below = "e e f e")
    {
        GameBoard board = new($"{row}/{below}");
        board[0, 1].GetEntity<FollowerPiece>()!.HitCount = steps;
        board.Use(new AddMoveAbility(1), board[0, 1]);
        Assert.That(board.Session.Tiles.FindIndex(tile => tile.HasEntity(EntityIndex.FOLLOWER_BLOCKER_PIECE)),
            Is.EqualTo(expected < 0 ? expected : expected + 4));
        Assert.That(board[0, 1].Piece, Is.Not.Null);
    }

    [Test]
    public void Juice_car_hits_a_follower_once()
    {
        GameBoard board = new("WALKERa b/. c/CANNONa b");
        board[0, 0].DestroyEntityWithAbility(board.Session, board[0, 0].Piece, HitType.ABILITY);
        Assert.That(board[0, 2].GetEntity<FollowerPiece>()?.HitCount, Is.EqualTo(2));
    }
}
