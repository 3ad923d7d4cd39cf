namespace Dovudaz.Tests.Abilities;

public sealed class DirectionClearTests
{
    [TestCase(Direction.RIGHT, "a..../bcdef", TestName = "Destroys all pieces in its direction")]
    [TestCase(Direction.UP, "a . #3 =2b f/b c d e f", TestName = "Destroys nothing at the edge of the board")]
    public void Shot_clears_one_direction(Direction direction, string settled)
    {
        TestBoard board = new("a # #3 =2b f/b c d e f");
        board[1, 1].SetEntity(new DirectionClearBlockerPiece(1, new(0), direction, width: 1, height: 1));
        board[1, 1].DestroyEntityWithAbility(board.Session, board[1, 1].Piece, HitType.ABILITY);
        Assert.That(board.ToString(), Is.EqualTo(settled));
    }
}
