namespace Custom.Tests.Board;

public sealed class TouchTests
{
    [Test]
    public void A_point_on_the_screen_finds_its_tile()
    {
        using var level = new Level("abc/c_b/bca");
        level.World.Step();

        Assert.That(TileAt(0, 0), Is.EqualTo((1, 1)), "the board is centered, including its holes");
        Assert.That(TileAt(0.40f, -0.44f), Is.EqualTo((2, 0)));
        Assert.That(TileAt(1.2f, 0), Is.Null);

        (int X, int Y)? TileAt(float x, float y) =>
            level.World.Touch.Find(TileView.TouchLayer, new(x, y))?.Find<TileView>() is { Tile: var tile } ? (tile.X, tile.Y) : null;
    }
}
