namespace Dovudaz.Tests.Steps;

public sealed class ConveyorTests
{
    [TestCase("abc/def", "cab/def", TestName = "A belt hands its load round")]
    [TestCase("ab#/def", "#ab/def", TestName = "Boxes ride as well")]
    [TestCase("a b TREASURE/d e f", "TREASUREab/def", TestName = "So does a treasure of one tile")]
    [TestCase("ab_/def", "ab_/def", TestName = "A belt with a hole in it stands still")]
    [TestCase("a (> >)/d e f", "a(>>)/def", TestName = "So does one under a carpet, which would be torn")]
    public void One_belt(string rows, string after)
    {
        var board = Create(rows);
        Belts.Lay(0, 0, board[0, 1], board[1, 1], board[2, 1]);
        EndTurn(board);
        Assert.That(Pieces(board), Is.EqualTo(after));
    }

    [Test]
    public void A_belt_under_something_too_large_to_ride_stands_still()
    {
        var board = Create("a . ./d CHEST .");
        Belts.Lay(0, 0, board[0, 1], board[1, 1], board[2, 1]);
        var before = board.ToString();
        EndTurn(board);
        Assert.That(board.ToString(), Is.EqualTo(before));
    }

    [Test]
    public void A_volcano_stays_however_small_it_is()
    {
        var board = Create("ab./def");
        board[2, 1].SetEntity(new PermanentPieceSpreader(1, 1));
        Belts.Lay(0, 0, board[0, 1], board[1, 1], board[2, 1]);
        EndTurn(board);
        Assert.That(board[2, 1].Piece, Is.TypeOf<PermanentPieceSpreader>());
    }

    [TestCase(1, 2, 2, 1, "dab/efc", TestName = "Each feeds the other")]
    [TestCase(1, 1, 2, 2, "cab/efd", TestName = "Each feeds itself")]
    [TestCase(1, 2, 3, 4, "abc/def", TestName = "Neither finds the belt that feeds it")]
    public void Two_belts(int begin1, int end1, int begin2, int end2, string after)
    {
        var board = Create("abc/def");
        Belts.Lay(begin1, end1, board[0, 1], board[1, 1], board[2, 1]);
        Belts.Lay(begin2, end2, board[2, 0], board[1, 0], board[0, 0]);
        EndTurn(board);
        Assert.That(Pieces(board), Is.EqualTo(after));
    }

    [Test]
    public void A_ring_turns_clockwise_and_its_tiles_are_busy_meanwhile()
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
