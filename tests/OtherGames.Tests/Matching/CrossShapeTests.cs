namespace Custom.Tests;

public sealed class CrossShapeTests
{
    [Test]
    public void Cross_match_creates_a_cross_piece()
    {
        GameBoard board = new("__a/__a/aac/__a", missions: GameBoard.Collect(1));
        board.Session.MatchConditions[0] = new CustomCrossMatchCondition();
        board.Swap(2, 0, Direction.UP);
        Assert.That(board.Session.GetTile(2, 1)?.Piece, Is.InstanceOf<CrossPiece>().With.Property("Color").EqualTo(CustomColorIndex.RED));
    }
}
