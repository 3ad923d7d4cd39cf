namespace Dovudaz.Tests.Abilities;

public sealed class GravityTests
{
    [TestCase(1, ". . ./. . ./UP UP UP/UP UP UP")]
    [TestCase(2, ". . ./UP UP UP/UP UP UP/UP UP UP")]
    public void The_region_where_pieces_rise_fills_up_row_by_row(int rows, string expected)
    {
        PlainGame game = new();
        game.GlobalSettings.OfType<ReverseGravityGlobalSetting>().Single().Parameter.FillLength = rows;
        TestBoard board = new(". . ./. . ./Ua . ./UP UP UP", game: game);
        board.Hit(0, 1);
        Assert.That(board.ToString(), Is.EqualTo(expected));
    }

    [Test]
    public void The_region_goes_on_beyond_its_portals()
    {
        TestBoard board = new("_ _ ./_ _ ))3/_ _ _/UP((3 _ _");
        board.Use(new FillReverseGravityAbility(), board[0, 0]);
        Assert.That(board.ToString(), Is.EqualTo("_ _ ./_ _ ))3UP/_ _ _/((3UP _ _"));
    }

    [Test]
    public void Only_the_session_in_which_gravity_changes_works_out_its_falls_again()
    {
        PlainGame game = new();
        game = new() { States = [.. game.States, new Listening()] };
        var session = new TestBoard(". ./UP .", game: game).Session;
        using var copy = session.Clone();
        new FillReverseGravityAbility().Run(copy, [copy.Tiles[0]]);
        Assert.That((TimesHeard(session), TimesHeard(copy)), Is.EqualTo((1, 2)));

        static int TimesHeard(PlayGameController controller) => ((Listening)controller.GetState(GameStateIndex.DROP)!).Times;
    }

    [TestCase("a", "a", true)]
    [TestCase("b", "a", false)]
    [TestCase("b", "?", true)]
    public void Fill_pieces_count_by_colour(string piece, string goal, bool counts)
    {
        var mission = new ReverseGravityFillPiece(goal == "?" ? ColorIndex.ALL : new(0));
        Assert.That(new TestBoard($"U{piece} .")[0, 0].Piece!.IsValidMission(null, mission), Is.EqualTo(counts));
    }

    private sealed class Listening() : GameState(GameStateIndex.DROP)
    {
        public int Times { get; private set; }

        public override void InitializeAfterLoad(IPlayGameController controller) => Times++;
    }
}
