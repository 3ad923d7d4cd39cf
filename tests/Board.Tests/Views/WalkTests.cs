namespace Custom.Tests.Board;

public sealed class WalkTests
{
    private const float Frame = 1 / 60f;

    private static readonly Vector2 Tile = new(76, 84);

    private GameLoop _loop;
    private Thing _thing;
    private Walk _walk;

    [SetUp]
    public void CreateWalk()
    {
        _loop = new(); // a Walk reads its speeds from the current game loop
        _thing = new("Piece");
        _walk = new(_thing);
        _walk.Settle();
    }

    [TearDown]
    public void End() => _loop.Dispose();

    [TestCase(0, 84, 1, MovingReason.MOVE, 0.13f)]
    [TestCase(0, 84, 3, MovingReason.MOVE, 0.274f)]
    [TestCase(0, 84, 9, MovingReason.MOVE, 0.621f)]
    [TestCase(76, 0, 1, MovingReason.SWAP, 0.119f)]
    [TestCase(76, 0, 1, MovingReason.CONVEYOR, 0.215f)]
    public void Falls_accelerate_and_swaps_do_not(float x, float y, int tiles, MovingReason reason, float seconds)
    {
        var frames = 0;
        for (var tile = 0; tile < tiles; tile++)
        {
            _thing.Position += new Vector2(x, y); // the piece sets off for the next tile in the same frame in which it has arrived
            var arrival = _walk.Start(reason);
            for (; !arrival.IsCompleted; frames++) _walk.Step(Frame);
        }

        Assert.That(frames * Frame, Is.EqualTo(seconds).Within(1.01f * Frame));
        Assert.That(_walk.Settle());
        Assert.That(_thing.Position, Is.EqualTo(Vector2.Zero));
    }

    [Test]
    public void A_fall_over_many_tiles_does_not_pause()
    {
        _thing.Position = new(0, 84);
        _walk.Start(MovingReason.MOVE);
        var (before, fastest) = (0f, 0f);
        for (var (frame, passed) = (0, 0); passed < 5; frame++)
        {
            var from = _thing.Position.Y;
            _walk.Step(Frame);
            var step = from - _thing.Position.Y;
            Assert.That(step, Is.GreaterThanOrEqualTo(before - 0.01f), $"frame {frame}");
            (before, fastest) = (step, Math.Max(fastest, step));
            if (_walk.State != MovingState.FINISHED) continue;
            passed++;
            _thing.Position += new Vector2(0, 84);
            _walk.Start(MovingReason.MOVE);
        }

        Assert.That(fastest, Is.EqualTo(1450 * Frame).Within(0.01f), "the speed limit");
    }

    [TestCase(0, 0)] // the piece is already at its destination
    [TestCase(-30, 12)] // the piece is beside the straight line to its destination
    [TestCase(76, 84)]
    public void Every_walk_ends(float x, float y)
    {
        foreach (var start in (Func<Task>[])
        [
            () => _walk.Start(MovingReason.MOVE),
            () => _walk.Start(MovingReason.SWAP),
            () => _walk.Start(MovingReason.CONVEYOR),
            () => _walk.StartThroughPortal(MovingReason.MOVE, _thing.Position - new Vector2(0, 84), new(0, 42), Tile),
            () => _walk.StartThroughPortal(MovingReason.MOVE, _thing.Position + Tile, -Tile / 2, Tile), // the piece enters the portal diagonally
            () => _walk.StartThroughPortal(MovingReason.MOVE, _thing.Position, Vector2.Zero, Tile), // the portal is at the piece's own position
        ])
        {
            _thing.Position = new(x, y);
            var arrival = start();
            for (var frame = 0; frame < 60; frame++) _walk.Step(Frame);
            Assert.That(arrival.IsCompletedSuccessfully);
            Assert.That(_thing.Scale, Is.EqualTo(Vector2.One));
            Assert.That(_walk.Settle());
        }
    }

    [Test]
    public void A_second_walk_completes_the_task_of_the_first()
    {
        _thing.Position = new(0, 84);
        var first = _walk.StartThroughPortal(MovingReason.MOVE, new(0, 0), new(0, 42), Tile);
        _walk.Step(Frame);
        var second = _walk.Start(MovingReason.MOVE);

        Assert.That(first.IsCompletedSuccessfully);
        Assert.That(second.IsCompleted, Is.False);
        Assert.That(_thing.Scale, Is.EqualTo(Vector2.One), "out of the portal again");
    }

    [Test]
    public void A_piece_shrinks_into_a_portal_and_grows_out_of_the_other()
    {
        _thing.Position = new(200, 300);
        _walk.StartThroughPortal(MovingReason.MOVE, new(200, 216), new(0, 42), Tile);
        List<float> sizes = [];
        while (_walk.IsMoving)
        {
            _walk.Step(Frame);
            sizes.Add(_thing.Scale.X);
        }

        var middle = sizes.IndexOf(0);
        Assert.That(sizes[..(middle + 1)], Is.Ordered.Descending);
        Assert.That(sizes[(middle + 1)..], Is.Ordered.Ascending);
        Assert.That(sizes[middle + 1], Is.InRange(0.5f, 0.8f), "it comes out at half its size");
        Assert.That(sizes[^1], Is.EqualTo(1));
    }
}
