using Dovudaz.BaseSerializer;

namespace Custom.Tests.Play;

public sealed class HintTests
{
    [Test]
    public void Gravity_arrows_show_each_tile_of_a_circle_once()
    {
        var game = new CustomGameInitializer();
        var board = new CustomPlayGameController(game);
        LevelConverter.Load(LevelText.Read("moves: 9\n\nboard:\n+ab\ncde\n\ndrops:\nv<v\n>^v\n", game), board);
        var line = GravityHintTimer.FallLines(board.Tiles, _ => true).Select(arrow => (arrow.Tile.X, arrow.Tile.Y, arrow.Index));
        Assert.That(line, Is.EqualTo([(0, 0, 0), (1, 0, 1), (1, 1, 2)]));
    }

    [Test]
    public void The_last_cookies_are_marked_with_pauses()
    {
        using var game = new PlayedGame("moves: 9\ngoal: clear :\n\nboard:\na: b a\nb c d\na c b\n");
        game.Open(1);
        game.UntilReady();
        var alarmCounts = Enumerable.Range(0, 15).Select(second =>
        {
            game.Step(Clock.Rate);
            return VelModule.TWPool.Pool.GetUsingItems("LayerAlarm").Count;
        });
        Assert.That(string.Concat(alarmCounts), Is.EqualTo("000011110000011"));
    }

    [Test]
    public void Special_pieces_stop_gleaming_when_the_player_is_away()
    {
        using var game = new PlayedGame("moves: 9\ngoal: destroy a 20\n\nboard:\n*a b a\nb c d\na c b\n");
        game.Open(1);
        game.UntilReady();
        var gleamCounts = Enumerable.Range(0, 50).Select(halfSecond =>
        {
            if (halfSecond < 10) game.World.Input.ReportMove(default);
            game.Step(Clock.Rate / 2);
            return VelModule.TWPool.Pool.GetUsingItems("Gleam").Count;
        });
        Assert.That(string.Concat(gleamCounts), Does.Match("^0+1+0+1+0+$"));
    }

    [TestCase(true)]
    [TestCase(false, Description = "the button is held during the second click")]
    public void A_hint_ends_when_a_move_is_finished_after_a_long_press(bool isDragged)
    {
        using var game = new PlayedGame("moves: 9\ngoal: destroy a 99\ncolors: c d e f\n\nboard:\n++++\ncdcd\naead\neacf\n");
        game.Open(1);
        game.UntilReady();
        var (from, to) = (PlaceOf(0), PlaceOf(1));
        if (!isDragged) game.Click(from);
        game.World.Input.ReportDown(isDragged ? from : to);
        game.Step(6 * Clock.Rate);
        Assert.That(Glows(), Is.Not.Empty);
        game.World.Input.ReportMove(to);
        game.World.Input.ReportUp(to);
        Assert.That(game.Until(() => game.Session.GetAllowedMove() == 8, Clock.Rate));
        Assert.That(Glows(), Is.Empty);

        Vector2 PlaceOf(int y) => game.View.GetTileView(game.Session.GetTile(1, y)!)!.Thing.WorldPosition;
        IEnumerable<Sprite> Glows() => game.View.Thing.FindAllBelow<Sprite>().Where(sprite => sprite.Thing.Name == "Glow");
    }
}
