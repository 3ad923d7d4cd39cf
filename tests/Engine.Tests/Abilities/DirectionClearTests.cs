namespace Dovudaz.Tests.Abilities;

public sealed class DirectionClearTests
{
    [TestCase(Direction.RIGHT, "a..../bcdef", TestName = "It clears all that lies there")]
    [TestCase(Direction.UP, "a . #3 =2b f/b c d e f", TestName = "At the edge there is nothing to clear")]
    public void A_shot_clears_one_way(Direction direction, string settled)
    {
        TestBoard board = new("a # #3 =2b f/b c d e f");
        board[1, 1].SetEntity(new DirectionClearBlockerPiece(1, new(0), direction, width: 1, height: 1));
        board[1, 1].DestroyEntityWithAbility(board.Session, board[1, 1].Piece, HitType.ABILITY);
        Assert.That(board.ToString(), Is.EqualTo(settled));
    }
}
