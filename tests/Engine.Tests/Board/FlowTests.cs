namespace Dovudaz.Tests.Board;

/// <summary>Falling pieces with portals, walls, gaps and gravity panels.</summary>
public sealed class FlowTests
{
    [TestCase("a _/(1 _/_ _/)1 _/. _", ". _/(1 _/_ _/)1 _/a _", TestName = "A piece falls through a portal to the exit with the same number")]
    [TestCase("a _/(1 _/_ _/)2 _/. _", ". _/a(1 _/_ _/)2 _/. _", TestName = "A piece stays in front of a portal without an exit")]
    [TestCase("a _/(1 _/)1 _", ". _/(1 _/a)1 _", TestName = "A piece stays in the exit of a portal if that is the last tile")]
    [TestCase("a _/~ _/. _", ". _/~ _/a _", TestName = "A piece falls through gaps")]
    [TestCase("a _/_ _/. _", "a _/_ _/. _", TestName = "A piece doesn't fall through holes")]
    [TestCase("a _/' _/. _", "a _/' _/. _", TestName = "A piece doesn't fall through walls")]
    [TestCase("UP _/UP _/aUP _", "aUP _/UP _/UP _", TestName = "A piece rises on gravity panels")]
    [TestCase(". _/aUP _/. _/. _", ". _/aUP _/. _/. _", TestName = "A piece stays between tiles with opposite gravity")]
    [TestCase(")1 _/a _/(1 _", ")1 _/a _/(1 _", TestName = "A piece comes to rest if a portal leads back up")]
    [TestCase(". . ./CHEST . ./. . #", ". . ./. . ./TREASURE . #", TestName = "A large piece falls next to another piece")]
    [TestCase(". . ./CHEST . ./# . .", ". . ./TREASURE . ./# . .", TestName = "A large piece is stopped by a piece under its left half")]
    [TestCase(". . ./CHEST . ./. # .", ". . ./TREASURE . ./. # .", TestName = "A large piece is stopped by a piece under its right half")]
    public void A_piece_falls(string rows, string settled)
    {
        TestBoard board = new(rows);
        board.Use(new AddMoveAbility(1), board[0, 0]);
        Assert.That(board.ToString().Replace(" ", ""), Is.EqualTo(settled.Replace(" ", "")));
    }

    [Test]
    public void Board_settles_with_opposite_drop_directions_side_by_side()
    {
        TestBoard board = new("_ ./a .");
        foreach (var tile in board.Session.Tiles) tile.SetDropDirections([tile.X == 0 ? Direction.DOWN : Direction.UP]);
        board.Use(new AddMoveAbility(1), board[0, 0]);
        Assert.That(board.ToString(), Is.EqualTo("_./a."));
    }

    [Test]
    public void Board_settles_with_a_loop_of_drop_directions()
    {
        TestBoard board = new("_ e a/. . .");
        Direction[] directions = [Direction.RIGHT, Direction.UP, Direction.UP, Direction.DOWN, Direction.DOWN, Direction.LEFT];
        foreach (var (tile, direction) in board.Session.Tiles.Zip(directions))
            tile.SetDropDirections([direction]);
        board.Use(new AddMoveAbility(1), board[0, 0]);
        Assert.That(board.Session.GetCurrentStateIndex(), Is.EqualTo(GameStateIndex.READY));
    }

    [TestCase("&=PIECE")]
    [TestCase("&MAKE")]
    [TestCase("(>)=PIECE")]
    public void Held_pieces_under_a_curtain_leave_no_free_tile(string cell)
    {
        TestBoard board = new($"+ + +/a b a/b {cell} c/a . b");
        board.Use(new AddMoveAbility(1), board[0, 0]);
        Assert.That(board.Session.Tiles.Exists(tile => tile.CanPlacePiece()), Is.False);
    }

    [TestCase(". ./. ./. .", new[] { 0, 1 }, TestName = "Falls end in the lowest tiles")]
    [TestCase(". ./. ./. ~", new[] { 0, 3 }, TestName = "Falls don't end in a gap")]
    [TestCase("~ ./~ ./~ .", new[] { 1 }, TestName = "A column of gaps has no end")]
    [TestCase("(1 ./. ./)1 .", new[] { 0, 1, 2 }, TestName = "Falls end behind a portal and above its exit")]
    [TestCase(")1 ./. ./(1 .", new[] { 2, 1 }, TestName = "A loop through a portal has one end")]
    public void Finds_where_falls_end(string rows, int[] ends) => Assert.That(new TestBoard(rows).Session.DropEndTiles, Is.EqualTo(ends));

    [Test]
    public void Editing_a_board_updates_its_flow_but_not_that_of_its_copy()
    {
        var board = new TestBoard(". ./. .");
        Assert.That(board[0, 1].DropDirectionTiles.FirstOrDefault(), Is.SameAs(board[0, 0]));

        using var copy = board.Session.Clone();
        board[0, 0].Visible = false;
        Assert.That(copy.DropEndTiles, Is.EqualTo(new[] { 0, 1 }));

        board[0, 0].CanPassThroughPiece = false;
        Assert.That(board[0, 1].DropDirectionTiles.FirstOrDefault(), Is.Null);
    }

    [Test]
    public void Falls_end_in_both_tiles_that_drop_into_each_other()
    {
        var board = new TestBoard(". ./. .");
        board[0, 0].SetDropDirections([Direction.UP]);
        Assert.That(board.Session.DropEndTiles, Is.EqualTo(new[] { 0, 1, 2 }));
    }
}
