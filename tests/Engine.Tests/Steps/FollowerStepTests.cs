namespace Dovudaz.Tests.Steps;

public sealed class FollowerStepTests
{
    // A road leads to the right. A removable road disappears behind the follower.
    [TestCase("WALKERa b c d", 2, true, "b c WALKERa d", 0, 2, TestName = "Walks one tile per step")]
    [TestCase("WALKERa b c d", 1, false, "b WALKERa c d", 0, 4, TestName = "Permanent roads stay")]
    [TestCase("WALKERa HOME c d", 3, true, ". a c d", 2, 2, TestName = "Leaves at its goal, even with steps left")]
    [TestCase("WALKERa #3 b c", 2, false, "WALKERa # b c", 0, 4, TestName = "Hits what is in its way")]
    [TestCase("WALKERa # b c", 2, false, ". WALKERa b c", 0, 4, TestName = "Continues when the obstacle is gone")]
    [TestCase("a b c WALKERd", 2, true, "a b c WALKERd", 2, 4, TestName = "Stops at the edge of the board")]
    [TestCase("LISTENER b c d", 1, false, "b LISTENER c d", 0, 4, TestName = "Listeners walk, too")]
    public void Followers_use_their_collected_steps(string row, int steps, bool isRemovable, string expected, int stepsLeft, int roadsLeft)
    {
        TestBoard board = new(row, game: new PlainGame(new CheckFollowerStep()));
        foreach (var tile in board.Session.Tiles)
            tile.AddOrUpdateEntity(isRemovable ? new RemovableRoad(Direction.LEFT, Direction.RIGHT) : new PermanentRoad(Direction.LEFT, Direction.RIGHT));
        var follower = board.Session.Tiles.ConvertAll(tile => tile.GetEntity<FollowerPiece>()).OfType<FollowerPiece>().Single();
        follower.HitCount = steps;
        board.Use(new AddMoveAbility(1), board[0, 0]);
        Assert.That((follower.HitCount, board.Session.Tiles.Count(tile => tile.HasLayer(Layer.ROAD))), Is.EqualTo((stepsLeft, roadsLeft)));

        foreach (var tile in board.Session.Tiles) tile.RemoveEntity(tile.GetEntity(Layer.ROAD));
        Assert.That(board.ToString(), Is.EqualTo(new TestBoard(expected).ToString()));
    }

    [TestCase("a a b/WALKERb c a", 1, TestName = "A walker gets a step for an adjacent match")]
    [TestCase("CALLERa CALLERa b/LISTENER c CALLERa", 3, TestName = "A listener gets a step for every caller")]
    public void Followers_collect_steps(string rows, int expected)
    {
        TestBoard board = new(rows);
        board.Swap(2, 0, Direction.UP);
        Assert.That(board[0, 0].GetEntity<FollowerPiece>()!.HitCount, Is.EqualTo(expected));
    }
}
