namespace Custom.Tests.Board;

public sealed class NextLevelTests
{
    private const string Board = "aabcd/cdaeb";

    private static readonly Dictionary<string, Action<Level>> Movements = new()
    {
        ["a shock wave"] = level => level.Session.Tiles[4].DoShockWaveMove(level.View, level.Session.Tiles[0]),
        ["the camera"] = level =>
        {
            level.View.ChangeCameraAsync(new(0, 1, 0, 1), withAnimation: false);
            level.View.ChangeCameraAsync(new(3, 4, 0, 1), withAnimation: true);
        },
    };

    [Test]
    public void Motions_of_the_previous_level_do_not_affect_the_next([ValueSource(nameof(Names))] string movement)
    {
        using var level = new Level(Board);
        level.Settle();
        Movements[movement](level);
        level.Step();
        level.Session.DestroySelf();

        using var next = new PlayGameController(Level.Game(1), level.View, 1);
        level.View.Initialize(next);
        Level.Load(next, Board, moves: 20);
        var positions = PositionsOfPieces();
        for (var frame = 0; frame < 60; frame++)
        {
            level.World.Step();
            Assert.That(PositionsOfPieces(), Is.EqualTo(positions));
        }

        Vector2[] PositionsOfPieces() => [.. level.View.TileViews.Select(tile => tile.EntityViews[0].Thing.WorldPosition)];
    }

    private static IEnumerable<string> Names => Movements.Keys;
}
