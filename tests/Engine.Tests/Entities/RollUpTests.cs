namespace Dovudaz.Tests.Entities;

/// <summary>A carpet is rolled up from its free end, no matter where it is hit.</summary>
public sealed class RollUpTests
{
    private const string Carpet = "(> > > >)";

    [TestCase(0)]
    [TestCase(1)]
    [TestCase(3)]
    public void Each_ability_rolls_up_one_tile(int x)
    {
        TestBoard board = new(Carpet);
        for (var remaining = 3; remaining >= 0; remaining--)
        {
            board.Use(new RemoveLineAbility(LineDirection.HORIZONTAL, includeCenter: true), board[x, 0]);
            Assert.That(board.Session.GetEntityCount(EntityIndex.ROLL_UP), Is.EqualTo(remaining));
        }
    }

    [Test]
    public void Match_next_to_the_beginning_rolls_up_the_end()
    {
        TestBoard board = new($"{Carpet}/a a b c/b c a c");
        board.Swap(2, 0, Direction.UP);
        Assert.That(board.ToString(), Does.StartWith("(> > >) ./"));
    }

    [Test]
    public void Single_tile_hits_in_one_frame_all_count()
    {
        TestBoard board = new(Carpet);
        for (var i = 0; i < 2; i++)
            board[0, 0].Hit(board.Session, HitType.FLY_AWAY, new HitOneTileAbility(hasSpread: false, HitType.FLY_AWAY), hasSpread: false);
        Assert.That(board.ToString(), Is.EqualTo("(> >) . ."));
        for (var i = 0; i < 2; i++)
            board[0, 0].Hit(board.Session, HitType.LINE, new RemoveLineAbility(LineDirection.VERTICAL, includeCenter: true), hasSpread: false);
        Assert.That(board.ToString(), Is.EqualTo("(>) . . ."));
    }

    [TestCase(Carpet, 0, 3)]
    [TestCase(Carpet, 3, 0)]
    [TestCase("(> > . >)", 0, -1)]
    public void Distance_to_the_end_is_correct(string rows, int x, int distance) =>
        Assert.That(RollUp.DistanceFromEnd(new TestBoard(rows)[x, 0]), Is.EqualTo(distance));
}
