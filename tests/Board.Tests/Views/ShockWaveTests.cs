namespace Custom.Tests.Board;

public sealed class ShockWaveTests
{
    [Test]
    public void A_shock_wave_spreads_outwards_and_every_piece_returns()
    {
        using var level = new Level("abcde/cdeab");
        level.Settle();
        var row = level.Session.Tiles[..5];
        foreach (var tile in row[1..]) tile.DoShockWaveMove(level.View, row[0]);
        foreach (var tile in row[1..]) tile.DoShockWaveMove(level.View, row[0]); // a second wave, which must not push the moving pieces farther
        var farthest = new float[5];
        var firstFrame = new int[5];
        for (var frame = 1; frame < 60; frame++)
        {
            level.Step();
            for (var x = 0; x < 5; x++)
            {
                var position = level.View.GetTileView(row[x])!.EntityViews[0].Thing.Position.X;
                farthest[x] = Math.Max(farthest[x], position);
                if (position > 0 && firstFrame[x] == 0) firstFrame[x] = frame;
            }
        }

        Assert.That(farthest, Is.EqualTo([0, 25, 25, 25, 25]).Within(2f));
        Assert.That(firstFrame[1..], Is.Ordered.Ascending);
        Assert.That(firstFrame[4] - firstFrame[1], Is.EqualTo(22).Within(2), "three tiles at 0.12 seconds each");
        Assert.That(row.Select(tile => tile.IsLockedDrop()), Is.All.False);
        Assert.That(level.View.TileViews.SelectMany(tile => tile.EntityViews).Select(view => view.Thing.Position), Is.All.EqualTo(Vector2.Zero));
    }
}
