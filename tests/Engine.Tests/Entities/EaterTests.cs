namespace Dovudaz.Tests.Entities;

/// <summary>Entities that swallow what is about to fall onto them.</summary>
public sealed class EaterTests
{
    [TestCase("a", "EATERa", true)]
    [TestCase("b", "EATERa", false)]
    [TestCase("*a", "EATERa", false)]
    [TestCase("!a", "EATERa", false)]
    [TestCase("=a", "EATERa", false)]
    [TestCase("@a", "EATERa", false)]
    [TestCase("a", "FILLERa", true)]
    [TestCase("!a", "FILLERa", true)]
    [TestCase("*a", "FILLERa", false)]
    public void Eats_free_pieces_of_its_colour(string piece, string eater, bool isEaten)
    {
        DestroyEntityMission goal = new(new NormalPiece(new(0))) { Parameter = { Goal = 9 } };
        var board = Settle($"{piece} b/{eater} b", goal);
        Assert.That(board[0, 1].Piece is null, Is.EqualTo(isEaten));
        Assert.That(goal.GetRemainCount(board.Session), Is.EqualTo(9), "what is eaten does not count");
    }

    [Test]
    public void A_panel_that_has_eaten_turns_into_a_line_piece()
    {
        var piece = Settle("a b/EATERa b")[0, 0].Piece as LinePiece;
        Assert.That(piece?.Color, Is.EqualTo(new ColorIndex(0)));
        Assert.That(piece?.LineDirection, Is.AnyOf(LineDirection.HORIZONTAL, LineDirection.VERTICAL));
    }

    [TestCase("b b/a a/a b/FILLERa c", false, 1)]
    [TestCase("a b/a a/a b/FILLERa c", true, 0)]
    public void A_full_piece_hits_its_colour(string rows, bool isFull, int left)
    {
        var board = Settle(rows);
        Assert.That(board.ToString().Contains("FILLER"), Is.EqualTo(!isFull));
        Assert.That(board.Session.GetEntityCount(new NormalPiece(new(0))), Is.EqualTo(left));
    }

    // The board looks at itself after a move; this one hits the lower right piece.
    private static TestBoard Settle(string rows, params Mission[] missions)
    {
        TestBoard board = new(rows, missions: missions);
        board.Hit(1, 0);
        return board;
    }
}
