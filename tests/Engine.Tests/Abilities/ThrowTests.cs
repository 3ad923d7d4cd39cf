namespace Dovudaz.Tests.Abilities;

public sealed class ThrowTests
{
    [TestCase("abc/def/bca", 3, "abc/#ef/b##", TestName = "The nearest pieces make way, one is spared")]
    [TestCase("a**/.**/b#a", 2, ".**/a**/b##", TestName = "What has yet to fall does not; the rest is dropped")]
    public void Throws_to_the_nearest_pieces(string rows, int count, string expected)
    {
        TestBoard board = new(rows);
        board.Use(new SpreadPieceNearbyAbility(count, new FixedBlockerPiece(1), [board[1, 1]], timeOut: 0), board[0, 0]);
        Assert.That(board.ToString(), Is.EqualTo(expected));
    }

    // The upper piece has yet to fall; the thrower goes when it has thrown.
    [TestCase(2, TestName = "With time a throw waits for room")]
    [TestCase(5, TestName = "When the time is up, the thrower goes all the same")]
    public void Throws_as_long_as_there_is_time(int count)
    {
        TestBoard board = new("a**/.**/##a");
        board[0, 0].SetEntity(new Thrower(new SpreadPieceNearbyAbility(count, new FixedBlockerPiece(3), ignoreTiles: null, timeOut: 1)));
        board.Hit(0, 0);
        Assert.That(board.ToString(), Is.EqualTo(". . */#3 * */* # #3"));
    }

    [TestCase(2, "0,2 2,2", TestName = "Treasures go to the top of columns with a goal")]
    [TestCase(3, "0,2 1,2 2,2", TestName = "With too few of them they go as high as possible")]
    public void Throws_treasures_high_up(int count, string expected)
    {
        TestBoard board = new("a b c/d e f/GOALb c GOALa");
        board.Use(new SpreadTreasurePieceAbility(count, new FixedBlockerPiece(1), ignoreTiles: null, timeOut: 0), board[1, 0]);
        Assert.That(string.Join(' ', board.Session.Tiles.Where(tile => tile.Piece is FixedBlockerPiece).Select(tile => $"{tile.X},{tile.Y}")),
            Is.EqualTo(expected));
    }

    [Test]
    public void A_thrown_piece_is_there_when_it_lands_and_its_tile_is_held_until_then()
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
