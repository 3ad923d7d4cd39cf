namespace Dovudaz.Tests.Steps;

public sealed class ConveyorTests
{
    [TestCase("abc/def", "cab/def", TestName = "A belt moves its load by one tile")]
    [TestCase("ab#/def", "#ab/def", TestName = "Belts move boxes")]
    [TestCase("a b TREASURE/d e f", "TREASUREab/def", TestName = "Belts move treasures of one tile")]
    [TestCase("ab_/def", "ab_/def", TestName = "A belt with a hole doesn't move")]
    [TestCase("a (> >)/d e f", "a(>>)/def", TestName = "A belt under a carpet doesn't move")]
    public void Single_belt_moves_its_load(string rows, string after)
    {
        var board = Create(rows);
        Belts.Lay(0, 0, board[0, 1], board[1, 1], board[2, 1]);
        EndTurn(board);
        Assert.That(Pieces(board), Is.EqualTo(after));
    }

    [Test]
    public void Belt_does_not_move_under_a_large_piece()
    {
        var board = Create("a . ./d CHEST .");
        Belts.Lay(0, 0, board[0, 1], board[1, 1], board[2, 1]);
        var before = board.ToString();
        EndTurn(board);
        Assert.That(board.ToString(), Is.EqualTo(before));
    }

    [Test]
    public void Belt_does_not_move_a_volcano_of_one_tile()
    {
        var board = Create("ab./def");
        board[2, 1].SetEntity(new PermanentPieceSpreader(1, 1));
        Belts.Lay(0, 0, board[0, 1], board[1, 1], board[2, 1]);
        EndTurn(board);
        Assert.That(board[2, 1].Piece, Is.TypeOf<PermanentPieceSpreader>());
    }

    [TestCase(1, 2, 2, 1, "dab/efc", TestName = "Each belt feeds the other")]
    [TestCase(1, 1, 2, 2, "cab/efd", TestName = "Each belt feeds itself")]
    [TestCase(1, 2, 3, 4, "abc/def", TestName = "The next belt is missing")]
    public void Two_belts_are_connected_by_their_numbers(int begin1, int end1, int begin2, int end2, string after)
    {
        var board = Create("abc/def");
        Belts.Lay(begin1, end1, board[0, 1], board[1, 1], board[2, 1]);
        Belts.Lay(begin2, end2, board[2, 0], board[1, 0], board[0, 0]);
        EndTurn(board);
        Assert.That(Pieces(board), Is.EqualTo(after));
    }

    [Test]
    public void Ring_moves_clockwise_and_locks_its_tiles_during_the_animation()
    {
        TaskCompletionSource shown = new();
        var board = Create("ab/cd", FakeView.Create(() => shown.Task).View);
        Belts.LayRing(board[0, 0]);
        var step = new ConveyorStep().Activate(board.Session, timePaused: false);
        Assert.That(Pieces(board), Is.EqualTo("ca/db"));
        Assert.That(board.Session.Tiles.Select(tile => tile.IsLocked()), Is.All.True);

        shown.SetResult();
        Assert.That(step.IsCompleted);
        Assert.That(board.Session.Tiles.Select(tile => tile.IsLocked()), Is.All.False);
    }

    private static TestBoard Create(string rows, IPlayGameView? view = null) => new(rows, view: view);

    private static void EndTurn(TestBoard board) =>
        Assert.That(new ConveyorStep().Activate(board.Session, timePaused: false).Result, Is.EqualTo(StepResult.WAIT_UPDATE));

    private static string Pieces(TestBoard board) => board.ToString().Replace(">>", "").Replace("@>", "").Replace(" ", "");
}
