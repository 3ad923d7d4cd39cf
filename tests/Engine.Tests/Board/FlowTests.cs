namespace Dovudaz.Tests.Board;

/// <summary>Portals, walls, gaps and gravity panels decide where pieces fall.</summary>
public sealed class FlowTests
{
    [TestCase("a _/(1 _/_ _/)1 _/. _", ". _/(1 _/_ _/)1 _/a _", TestName = "A piece falls through the portal with its number")]
    [TestCase("a _/(1 _/_ _/)2 _/. _", ". _/a(1 _/_ _/)2 _/. _", TestName = "It stays where no exit has the number")]
    [TestCase("a _/(1 _/)1 _", ". _/(1 _/a)1 _", TestName = "It lies in the exit if that is the last tile")]
    [TestCase("a _/~ _/. _", ". _/~ _/a _", TestName = "It falls through gaps")]
    [TestCase("a _/_ _/. _", "a _/_ _/. _", TestName = "It does not fall through holes")]
    [TestCase("a _/' _/. _", "a _/' _/. _", TestName = "It does not fall through walls")]
    [TestCase("UP _/UP _/aUP _", "aUP _/UP _/UP _", TestName = "It rises over gravity panels")]
    [TestCase(". _/aUP _/. _/. _", ". _/aUP _/. _/. _", TestName = "It goes neither up nor down where the ways part")]
    [TestCase(")1 _/a _/(1 _", ")1 _/a _/(1 _", TestName = "It comes to rest where a portal leads back up")]
    [TestCase(". . ./CHEST . ./. . #", ". . ./. . ./TREASURE . #", TestName = "A large one falls beside what lies there")]
    [TestCase(". . ./CHEST . ./# . .", ". . ./TREASURE . ./# . .", TestName = "It rests on what lies under its left half")]
    [TestCase(". . ./CHEST . ./. # .", ". . ./TREASURE . ./. # .", TestName = "It rests on what lies under its right half")]
    public void One_piece(string rows, string settled)
    {
        TestBoard board = new(rows);
        board.Use(new AddMoveAbility(1), board[0, 0]);
        Assert.That(board.ToString().Replace(" ", ""), Is.EqualTo(settled.Replace(" ", "")));
    }

    [Test]
    public void Pieces_that_fall_and_rise_side_by_side_come_to_rest()
    {
        TestBoard board = new("_ ./a .");
        foreach (var tile in board.Session.Tiles) tile.SetDropDirections([tile.X == 0 ? Direction.DOWN : Direction.UP]);
        board.Use(new AddMoveAbility(1), board[0, 0]);
        Assert.That(board.ToString(), Is.EqualTo("_./a."));
    }

    [Test]
    public void A_ring_of_falls_comes_to_rest()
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
    public void What_is_held_under_a_curtain_lets_nothing_in(string cell)
    {
        TestBoard board = new($"+ + +/a b a/b {cell} c/a . b");
        board.Use(new AddMoveAbility(1), board[0, 0]);
        Assert.That(board.Session.Tiles.Exists(tile => tile.CanPlacePiece()), Is.False);
    }

    [TestCase(". ./. ./. .", new[] { 0, 1 }, TestName = "The lowest tiles")]
    [TestCase(". ./. ./. ~", new[] { 0, 3 }, TestName = "A gap is no end")]
    [TestCase("~ ./~ ./~ .", new[] { 1 }, TestName = "Nothing but gaps has none")]
    [TestCase("(1 ./. ./)1 .", new[] { 0, 1, 2 }, TestName = "Beyond the portal, and above it where it takes nothing in")]
    [TestCase(")1 ./. ./(1 .", new[] { 2, 1 }, TestName = "A portal back to its own top is an end")]
    public void Falls_end(string rows, int[] ends) => Assert.That(new TestBoard(rows).Session.DropEndTiles, Is.EqualTo(ends));

    [Test]
    public void Falls_follow_a_board_that_is_edited_and_never_that_of_its_copy()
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
    public void Two_tiles_that_drop_into_each_other_are_their_own_ends()
    {
        var board = new TestBoard(". ./. .");
        board[0, 0].SetDropDirections([Direction.UP]);
        Assert.That(board.Session.DropEndTiles, Is.EqualTo(new[] { 0, 1, 2 }));
    }
}
