namespace Dovudaz.Tests.Abilities;

public sealed class ThrowTests
{
    [TestCase("abc/def/bca", 3, "abc/#ef/b##", TestName = "Thrown pieces replace the nearest pieces except the ignored one")]
    [TestCase("a**/.**/b#a", 2, ".**/a**/b##", TestName = "Falling pieces aren't replaced, and the remaining throws are dropped")]
    public void Pieces_are_thrown_to_the_nearest_tiles(string rows, int count, string expected)
    {
        TestBoard board = new(rows);
        board.Use(new SpreadPieceNearbyAbility(count, new FixedBlockerPiece(1), [board[1, 1]], timeOut: 0), board[0, 0]);
        Assert.That(board.ToString(), Is.EqualTo(expected));
    }

    // At first, only one piece can be replaced, because the upper one still has to fall. The thrower is destroyed after its last throw.
    [TestCase(2, TestName = "A throw waits for a free target")]
    [TestCase(5, TestName = "The thrower is destroyed when its time is up")]
    public void Throwing_continues_until_the_timeout(int count)
    {
        TestBoard board = new("a**/.**/##a");
        board[0, 0].SetEntity(new Thrower(new SpreadPieceNearbyAbility(count, new FixedBlockerPiece(3), ignoreTiles: null, timeOut: 1)));
        board.Hit(0, 0);
        Assert.That(board.ToString(), Is.EqualTo(". . */#3 * */* # #3"));
    }

    [TestCase(2, "0,2 2,2", TestName = "Treasures are thrown to the top of columns with a treasure goal")]
    [TestCase(3, "0,2 1,2 2,2", TestName = "Treasures are thrown as high as possible if too few columns have a goal")]
    public void Treasures_are_thrown_to_the_top(int count, string expected)
    {
        TestBoard board = new("a b c/d e f/GOALb c GOALa");
        board.Use(new SpreadTreasurePieceAbility(count, new FixedBlockerPiece(1), ignoreTiles: null, timeOut: 0), board[1, 0]);
        Assert.That(string.Join(' ', board.Session.Tiles.Where(tile => tile.Piece is FixedBlockerPiece).Select(tile => $"{tile.X},{tile.Y}")),
            Is.EqualTo(expected));
    }

    [Test]
    public void Target_tiles_stay_locked_until_the_thrown_pieces_land()
    {
        TaskCompletionSource flight = new();
        var (view, _) = FakeView.Create(() => flight.Task);
        DestroyEntityMission goal = new(new FixedBlockerPiece(1)) { Parameter = { Goal = 2 } };
        TestBoard board = new("ab/cd", view: view, missions: goal);
        board.Session.UseAbility(new SpreadPieceRandomAbility(3, new FixedBlockerPiece(2), ignoreTiles: null, timeOut: 1), [board[0, 0]]);
        Assert.That(board.Session.Tiles.Count(tile => tile.IsLocked()), Is.EqualTo(3));

        flight.SetResult();
        Assert.That(board.Session.Settle());
        Assert.That(board.ToString(), Is.EqualTo("#2 #2/c #2"));
        Assert.That(goal.GetRemainCount(board.Session), Is.EqualTo(2), "nothing was destroyed");
    }

    private sealed class Thrower : FixedBlockerPiece
    {
        public Thrower(Ability ability) : base(1) => Ability = ability;
    }
}
