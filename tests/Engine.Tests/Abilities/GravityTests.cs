namespace Dovudaz.Tests.Abilities;

public sealed class GravityTests
{
    [TestCase(1, ". . ./. . ./UP UP UP/UP UP UP")]
    [TestCase(2, ". . ./UP UP UP/UP UP UP/UP UP UP")]
    public void Area_of_reversed_gravity_grows_row_by_row(int rows, string expected)
    {
        PlainGame game = new();
        game.GlobalSettings.OfType<ReverseGravityGlobalSetting>().Single().Parameter.FillLength = rows;
        TestBoard board = new(". . ./. . ./Ua . ./UP UP UP", game: game);
        board.Hit(0, 1);
        Assert.That(board.ToString(), Is.EqualTo(expected));
    }

    [Test]
    public void Area_of_reversed_gravity_continues_behind_portals()
    {
        TestBoard board = new("_ _ ./_ _ ))3/_ _ _/UP((3 _ _");
        board.Use(new FillReverseGravityAbility(), board[0, 0]);
        Assert.That(board.ToString(), Is.EqualTo("_ _ ./_ _ ))3UP/_ _ _/((3UP _ _"));
    }

    [Test]
    public void Changed_gravity_initializes_the_states_of_its_own_session_only()
    {
        PlainGame game = new();
        game = new() { States = [.. game.States, new CountingState()] };
        var session = new TestBoard(". ./UP .", game: game).Session;
        using var copy = session.Clone();
        new FillReverseGravityAbility().Run(copy, [copy.Tiles[0]]);
        Assert.That((InitializeCount(session), InitializeCount(copy)), Is.EqualTo((1, 2)));

        static int InitializeCount(PlayGameController controller) => ((CountingState)controller.GetState(GameStateIndex.DROP)!).InitializeCount;
    }

    [TestCase("a", "a", true)]
    [TestCase("b", "a", false)]
    [TestCase("b", "?", true)]
    public void Fill_pieces_count_for_goals_of_their_color(string piece, string goal, bool counts)
    {
        var mission = new ReverseGravityFillPiece(goal == "?" ? ColorIndex.ALL : new(0));
        Assert.That(new TestBoard($"U{piece} .")[0, 0].Piece!.IsValidMission(null, mission), Is.EqualTo(counts));
    }

    private sealed class CountingState() : GameState(GameStateIndex.DROP)
    {
        public int InitializeCount { get; private set; }

        public override void InitializeAfterLoad(IPlayGameController controller) => InitializeCount++;
    }
}
