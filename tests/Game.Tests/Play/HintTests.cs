using Dovudaz.BaseSerializer;

namespace Custom.Tests.Play;

public sealed class HintTests
{
    [Test]
    public void Arrows_follow_falls_that_run_in_a_circle_once()
    {
        var game = new CustomGameInitializer();
        var board = new CustomPlayGameController(game);
        LevelConverter.Load(LevelText.Read("moves: 9\n\nboard:\n+ab\ncde\n\ndrops:\nv<v\n>^v\n", game), board);
        var line = GravityHintTimer.FallLines(board.Tiles, _ => true).Select(arrow => (arrow.Tile.X, arrow.Tile.Y, arrow.Place));
        Assert.That(line, Is.EqualTo([(0, 0, 0), (1, 0, 1), (1, 1, 2)]));
    }
}
