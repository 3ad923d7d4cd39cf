namespace Custom.Tests.Board;

public sealed class FallingColumnsTests
{
    // After a match in the middle of the first column, the piece above and three new ones fall. The board still has a move then.
    private const string Board = "++++++/cdbebd/baebde/acbebd/aedbde/dfccec";

    [Test]
    public void A_column_stays_together_while_it_falls()
    {
        using var level = new Level(Board);
        level.Settle();
        level.Swap(0, 3, Direction.RIGHT);
        var falling = 0;
        for (var frame = 0; frame < 90; frame++)
        {
            level.Step();
            var heights = level.View.TileViews.Where(tile => tile.Tile.X == 0).SelectMany(tile => tile.EntityViews)
                .Where(view => view.Walk is { IsMoving: true, Reason: MovingReason.MOVE })
                .Select(view => level.View.CameraOffset.FromWorld(view.Thing.WorldPosition).Y).Order().ToArray();
            for (var i = 1; i < heights.Length; i++) Assert.That(heights[i] - heights[i - 1], Is.EqualTo(84).Within(0.1), $"frame {frame}");
            falling = Math.Max(falling, heights.Length);
        }

        Assert.That(falling, Is.EqualTo(4));
    }

    [Test]
    public void Pieces_of_a_stack_bounce_one_after_another_and_equally_high()
    {
        using var level = new Level(Board);
        level.Settle();
        level.Swap(0, 3, Direction.RIGHT);
        var bounces = Bounces(level, 0)[0];

        Assert.That(bounces[0].Highest, Is.Zero);
        Assert.That(bounces[1].Highest, Is.GreaterThan(5));
        Assert.That(bounces[2..].Select(bounce => bounce.Highest), Is.All.EqualTo(bounces[1].Highest).Within(0.02));
        Assert.That(bounces[1..].Select(bounce => bounce.Frame), Is.EqualTo(Enumerable.Range(bounces[1].Frame, 4)));
    }

    [Test]
    public void A_failed_swap_does_not_count_as_a_fall()
    {
        using var level = new Level(Board);
        level.Settle();
        level.Swap(2, 3, Direction.UP);
        level.Settle();
        level.Swap(4, 0, Direction.RIGHT); // this match lets columns 2, 3 and 4 fall by one tile
        var bounces = Bounces(level, 2, 3);

        Assert.That(bounces[1][4].Highest, Is.GreaterThan(2));
        Assert.That(bounces[0].Select(bounce => bounce.Highest), Is.EqualTo(bounces[1].Select(bounce => bounce.Highest)).Within(0.02));
    }

    [Test]
    public void A_piece_can_move_to_the_next_tile_right_after_landing()
    {
        using var level = new Level(Board);
        level.Settle();
        level.Swap(0, 3, Direction.RIGHT);
        var (from, to) = (level.Session.GetTile(0, 4)!, level.Session.GetTile(1, 4)!);
        Assert.That(level.Until(() => IsMoving(true), frameLimit: 200));
        Assert.That(level.Until(() => IsMoving(false), frameLimit: 200));
        var piece = level.View.GetTileView(from)!.EntityViews[0];
        _ = level.View.OnMoveEntities(from, to, [piece.Entity]);
        level.Step(60);
        Assert.That(piece.Thing.Position, Is.EqualTo(Vector2.Zero));

        bool IsMoving(bool expected) => level.View.GetTileView(from)!.EntityViews is [var view] && view.Walk.IsMoving == expected;
    }

    [Test]
    public void Falling_paths_that_form_a_loop_are_visited_once()
    {
        using var level = new Level("ab/cd");
        var (lowerLeft, lowerRight) = (level.Session.GetTile(0, 0)!, level.Session.GetTile(1, 0)!);
        lowerLeft.SetDropDirections([Direction.RIGHT]);
        lowerRight.SetDropDirections([Direction.UP]);
        level.Session.GetTile(1, 1)!.SetDropDirections([Direction.LEFT]);

        level.View.Columns.EqualizeSpeeds();
        level.View.GetTileView(lowerLeft)!.SendMoveDistance(3);
    }

    private static (float Highest, int Frame)[][] Bounces(Level level, params int[] columns)
    {
        var bounces = Array.ConvertAll(columns, _ => new (float Highest, int Frame)[5]);
        for (var frame = 0; frame < 90; frame++)
        {
            level.Step();
            for (var i = 0; i < columns.Length; i++)
            {
                for (var y = 0; y < 5; y++)
                {
                    if (level.View.GetTileView(level.Session.GetTile(columns[i], y)!)!.EntityViews is not [{ Walk.IsMoving: false } piece]) continue;
                    if (piece.Thing.Position.Y > bounces[i][y].Highest + 0.01) bounces[i][y] = (piece.Thing.Position.Y, frame);
                }
            }
        }

        return bounces;
    }
}
