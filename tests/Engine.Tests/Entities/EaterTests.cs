namespace Dovudaz.Tests.Entities;

/// <summary>Entities that eat pieces that are about to fall onto them.</summary>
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
    public void Eater_eats_free_pieces_of_its_color(string piece, string eater, bool isEaten)
    {
        DestroyEntityMission goal = new(new NormalPiece(new(0))) { Parameter = { Goal = 9 } };
        var board = Settle($"{piece} b/{eater} b", goal);
        Assert.That(board[0, 1].Piece is null, Is.EqualTo(isEaten));
        Assert.That(goal.GetRemainCount(board.Session), Is.EqualTo(9), "eaten pieces don't count");
    }

    [Test]
    public void Eater_panel_turns_into_a_line_piece()
    {
        var piece = Settle("a b/EATERa b")[0, 0].Piece as LinePiece;
        Assert.That(piece?.Color, Is.EqualTo(new ColorIndex(0)));
        Assert.That(piece?.LineDirection, Is.AnyOf(LineDirection.HORIZONTAL, LineDirection.VERTICAL));
    }

    [TestCase("b b/a a/a b/FILLERa c", false, 1)]
    [TestCase("a b/a a/a b/FILLERa c", true, 0)]
    public void Full_filler_hits_all_pieces_of_its_color(string rows, bool isFull, int remaining)
    {
        var board = Settle(rows);
        Assert.That(board.ToString().Contains("FILLER"), Is.EqualTo(!isFull));
        Assert.That(board.Session.GetEntityCount(new NormalPiece(new(0))), Is.EqualTo(remaining));
    }

    // Eaters act only in the play state. This method enters that state by hitting the lower right piece.
    private static TestBoard Settle(string rows, params Mission[] missions)
    {
        TestBoard board = new(rows, missions: missions);
        board.Hit(1, 0);
        return board;
    }
}
