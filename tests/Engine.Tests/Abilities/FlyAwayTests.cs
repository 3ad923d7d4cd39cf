namespace Dovudaz.Tests.Abilities;

public sealed class FlyAwayTests
{
    private const int Always = 50;

    // The tile that is chosen whatever is drawn; the ability leaves from the lower left one.
    [TestCase("a b/c #", "#", "1,0", TestName = "What a goal needs")]
    [TestCase("a b/c d", "d", "1,0", TestName = "A colour that a goal needs")]
    [TestCase("a #/c b", "c", "1,1", TestName = "What is stuck, if the goal's pieces are out of reach")]
    [TestCase("a FOUNTAINd/c #", "d", "1,1", TestName = "A fountain that can throw what a goal needs")]
    [TestCase("a FOUNTAINd b", "#", "2,0", TestName = "Anything but a fountain that has nothing to throw")]
    public void The_most_useful_tile_comes_first(string rows, string goal, string expected)
    {
        for (var seed = 0; seed < Always; seed++)
        {
            TestBoard board = new(rows, seed, missions: GoalFor(goal));
            Assert.That(Search(board, 1), Is.EqualTo(expected));
        }
    }

    // The goal asks for the piece above.
    [TestCase(1, 5, "1,0", TestName = "A time bomb about to go off comes before any goal")]
    [TestCase(2, 5, "1,1", TestName = "One that has time does not")]
    [TestCase(1, 0, "1,1", TestName = "Nor does one that no move can save")]
    public void Threats_come_first(int timeCount, int moves, string expected)
    {
        TestBoard board = new("a b/c !d", missions: GoalFor("b"));
        ((TimeBombParameter)board[1, 0].Piece!.GetParameter()).TimeCount = timeCount;
        board.Session.SetAllowedMove(moves);
        Assert.That(Search(board, 1), Is.EqualTo(expected));
    }

    [TestCase("a TREASURE c/c d a/d e b", "1,1")]
    [TestCase("a TREASURE c/c TREASURE a/d e b", "1,0", TestName = "Also below several treasures")]
    public void The_way_of_a_treasure_is_a_goal(string rows, string expected)
    {
        for (var seed = 0; seed < Always; seed++)
        {
            TestBoard board = new(rows, seed, missions: new DestroyEntityMission(new TreasurePiece()) { Parameter = { Goal = 2 } });
            Assert.That(Search(board, 1), Is.EqualTo(expected));
        }
    }

    [TestCase("a bSPREAD/c dSPREAD", true, "0,1", TestName = "Spread is carried to where none lies")]
    [TestCase("a =b/c d", true, "0,1 1,0", TestName = "It does not go where a lock keeps it out")]
    [TestCase("a =b/c d", false, "1,1", TestName = "Without any, what is in its way is cleared")]
    [TestCase("=a =bSPREAD/c d", false, "1,1", TestName = "First where it already waits")]
    public void Ground_is_to_be_covered(string rows, bool hasSpread, string expected)
    {
        HashSet<string> found = [];
        for (var seed = 0; seed < Always; seed++)
        {
            TestBoard board = new(rows, seed, missions: new FillEntityMission(new Spread()) { Parameter = { Goal = 9 } });
            found.Add(Search(board, 1, hasSpread));
        }

        Assert.That(string.Join(' ', found.Order()), Is.EqualTo(expected));
    }

    [Test]
    public void Every_candidate_costs_one_draw_and_chance_decides_between_equals()
    {
        HashSet<string> orders = [];
        for (var seed = 0; seed < Always; seed++)
        {
            TestBoard board = new("a b +/c d _", seed);
            var draws = board.Session.Random.ReferenceCount;
            orders.Add(Search(board, 1));
            Assert.That(board.Session.Random.ReferenceCount - draws, Is.EqualTo(3));
        }

        Assert.That(orders, Has.Count.EqualTo(3));
    }

    [Test]
    public void Flyers_hit_the_best_tiles_and_hold_them_meanwhile()
    {
        TaskCompletionSource flight = new();
        var (view, fake) = FakeView.Create(() => flight.Task);
        TestBoard board = new("a b #2/c d #2", view: view, missions: GoalFor("#"));
        board.Session.UseAbility(new FlyAwayAbility(flyCount: 2), [board[0, 0]]);
        Assert.That(fake.Calls.Count(call => call == nameof(IPlayGameView.OnFlyAway)), Is.EqualTo(2));
        Assert.That(Search(board, 6), Does.Not.Contain("2,"), "no second flyer goes there");

        flight.SetResult();
        Assert.That(board.Session.Settle());
        Assert.That(board.ToString(), Is.EqualTo("ab#/cd#"));
    }

    // A goal asks for the boxes.
    [TestCase("^a b #3 c/c d e f", ". b #2 c/c d e f", TestName = "A fly-away that is hit attacks one tile")]
    [TestCase("^a ^b #3 #3/c d e #3", ". . #2 #2/c d e #2", TestName = "Two merged ones attack three")]
    [TestCase("^a -b c d/b c #5 e", ". . . ./. c #4 d", TestName = "Another piece is carried off and goes off where it lands")]
    public void Attacks_what_the_goal_asks_for(string rows, string settled)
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

    private static DestroyEntityMission GoalFor(string thing) =>
        new(new TestBoard(thing)[0, 0].Piece!) { Parameter = { Goal = 100 } };
}
