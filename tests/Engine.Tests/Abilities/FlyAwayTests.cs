namespace Dovudaz.Tests.Abilities;

public sealed class FlyAwayTests
{
    private const int SeedCount = 50;

    // The expected tile must be chosen with every seed. The piece takes off from the lower left tile.
    [TestCase("a b/c #", "#", "1,0", TestName = "Prefers a blocker that a goal needs")]
    [TestCase("a b/c d", "d", "1,0", TestName = "Prefers a color that a goal needs")]
    [TestCase("a #/c b", "c", "1,1", TestName = "Prefers a fixed piece if the goal's pieces can't be targets")]
    [TestCase("a FOUNTAINd/c #", "d", "1,1", TestName = "Prefers a fountain that can throw pieces for a goal")]
    [TestCase("a FOUNTAINd b", "#", "2,0", TestName = "Avoids a fountain that has nothing to throw")]
    public void Most_useful_tile_is_the_first_target(string rows, string goal, string expected)
    {
        for (var seed = 0; seed < SeedCount; seed++)
        {
            TestBoard board = new(rows, seed, missions: GoalFor(goal));
            Assert.That(Search(board, 1), Is.EqualTo(expected));
        }
    }

    // The goal asks for "b", which is on the tile above the time bomb.
    [TestCase(1, 5, "1,0", TestName = "A time bomb in its last turn has priority over goals")]
    [TestCase(2, 5, "1,1", TestName = "A time bomb with turns left has no priority over goals")]
    [TestCase(1, 0, "1,1", TestName = "A time bomb has no priority without moves left")]
    public void Time_bombs_are_the_first_targets(int timeCount, int moves, string expected)
    {
        TestBoard board = new("a b/c !d", missions: GoalFor("b"));
        ((TimeBombParameter)board[1, 0].Piece!.GetParameter()).TimeCount = timeCount;
        board.Session.SetAllowedMove(moves);
        Assert.That(Search(board, 1), Is.EqualTo(expected));
    }

    [TestCase("a TREASURE c/c d a/d e b", "1,1")]
    [TestCase("a TREASURE c/c TREASURE a/d e b", "1,0", TestName = "Tile below several treasures")]
    public void Tile_below_a_treasure_is_the_first_target(string rows, string expected)
    {
        for (var seed = 0; seed < SeedCount; seed++)
        {
            TestBoard board = new(rows, seed, missions: new DestroyEntityMission(new TreasurePiece()) { Parameter = { Goal = 2 } });
            Assert.That(Search(board, 1), Is.EqualTo(expected));
        }
    }

    [TestCase("a bSPREAD/c dSPREAD", true, "0,1", TestName = "A piece with spread flies to a tile without spread")]
    [TestCase("a =b/c d", true, "0,1 1,0", TestName = "A piece with spread avoids locked tiles")]
    [TestCase("a =b/c d", false, "1,1", TestName = "A piece without spread flies to an obstacle")]
    [TestCase("=a =bSPREAD/c d", false, "1,1", TestName = "A piece without spread prefers an obstacle on spread")]
    public void Goals_for_spread_change_the_target(string rows, bool hasSpread, string expected)
    {
        HashSet<string> found = [];
        for (var seed = 0; seed < SeedCount; seed++)
        {
            TestBoard board = new(rows, seed, missions: new FillEntityMission(new Spread()) { Parameter = { Goal = 9 } });
            found.Add(Search(board, 1, hasSpread));
        }

        Assert.That(string.Join(' ', found.Order()), Is.EqualTo(expected));
    }

    [Test]
    public void Each_candidate_uses_one_random_number_to_break_ties()
    {
        HashSet<string> orders = [];
        for (var seed = 0; seed < SeedCount; seed++)
        {
            TestBoard board = new("a b +/c d _", seed);
            var before = board.Session.Random.ReferenceCount;
            orders.Add(Search(board, 1));
            Assert.That(board.Session.Random.ReferenceCount - before, Is.EqualTo(3));
        }

        Assert.That(orders, Has.Count.EqualTo(3));
    }

    [Test]
    public void Target_tiles_are_reserved_during_the_flight()
    {
        TaskCompletionSource flight = new();
        var (view, fake) = FakeView.Create(() => flight.Task);
        TestBoard board = new("a b #2/c d #2", view: view, missions: GoalFor("#"));
        board.Session.UseAbility(new FlyAwayAbility(flyCount: 2), [board[0, 0]]);
        Assert.That(fake.Calls.Count(call => call == nameof(IPlayGameView.OnFlyAway)), Is.EqualTo(2));
        Assert.That(Search(board, 6), Does.Not.Contain("2,"), "reserved for the first pieces");

        flight.SetResult();
        Assert.That(board.Session.Settle());
        Assert.That(board.ToString(), Is.EqualTo("ab#/cd#"));
    }

    // The goal asks for boxes (#).
    [TestCase("^a b #3 c/c d e f", ". b #2 c/c d e f", TestName = "A single fly-away piece hits one tile")]
    [TestCase("^a ^b #3 #3/c d e #3", ". . #2 #2/c d e #2", TestName = "Two merged fly-away pieces hit three tiles")]
    [TestCase("^a -b c d/b c #5 e", ". . . ./. c #4 d", TestName = "A merged special piece is carried away and activated on landing")]
    public void Fly_away_pieces_hit_the_entities_of_the_goal(string rows, string settled)
    {
        TestBoard board = new(rows, missions: GoalFor("#"));
        if (board[1, 1].Piece is NormalPiece) board.Hit(0, 1);
        else board.Swap(0, 1, Direction.RIGHT);
        Assert.That(board.ToString(), Is.EqualTo(settled));
    }

    private static string Search(TestBoard board, int count, bool hasSpread = false)
    {
        FlyAwayAbility flyer = new(count);
        flyer.MergeSpread(hasSpread);
        return string.Join(' ', new DefaultFlyAwayPieceAttackStrategy()
            .GetTargetTilesOrderByPriority(board.Session, count, [board[0, 0]], flyer).Select(tile => $"{tile.X},{tile.Y}"));
    }

    private static DestroyEntityMission GoalFor(string symbol) =>
        new(new TestBoard(symbol)[0, 0].Piece!) { Parameter = { Goal = 100 } };
}
