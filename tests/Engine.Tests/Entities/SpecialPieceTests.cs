namespace Dovudaz.Tests.Entities;

/// <summary>What pieces do when they go off, seen by the boxes around them.</summary>
public sealed class SpecialPieceTests
{
    [TestCase("#3 #3 #3/#3 -a #3/#3 #3 #3", "#3 #3 #3/#2 . #2/#3 #3 #3", TestName = "A line piece clears its row")]
    [TestCase("#3 #3 #3/#3 Xa #3/#3 #3 #3", "#2 #3 #2/#3 . #3/#2 #3 #2", TestName = "A cross piece clears its diagonals")]
    [TestCase("#3 #3 #3/#3 Ta #3/#3 #3 #3", "#3 #2 #3/#2 . #2/#3 #2 #3", TestName = "A short cross clears its neighbours")]
    [TestCase("#3 #3 #3/#3 #* #3/#3 #3 #3", "#2 #2 #2/#2 . #2/#2 #2 #2", TestName = "A square explosion clears all around it")]
    [TestCase("#3 #3 #3/#3 #*2 #3/#3 #3 #3", "#3 #3 #3/#3 #* #3/#3 #3 #3", TestName = "It waits for its last point")]
    [TestCase("#3 #3 #3/#3 #X #3/#3 #3 #3", "#2 #3 #2/#3 . #3/#2 #3 #2", TestName = "A cross explosion clears the diagonals")]
    [TestCase("#3 . . #3/#3 [*] . #3/#3 #3 #3 #3", "#2 . . #2/#2 . . #2/#2 #2 #2 #2", TestName = "A large piece hits the whole board")]
    [TestCase("#3 . . #3/#3 [@] . #3/#3 #3 #3 #3", "#..#/#..#/####", TestName = "A spinning piece hits its surroundings twice")]
    public void Goes_off(string rows, string settled)
    {
        TestBoard board = new(rows);
        board.Hit(1, 1);
        Assert.That(board.ToString(), Is.EqualTo(settled));
    }

    [Test]
    public void A_chain_is_never_too_long()
    {
        var left = -1;
        Thread thread = new(Play, maxStackSize: 256 * 1024);
        thread.Start();
        thread.Join();
        Assert.That(left, Is.Zero);

        void Play()
        {
            TestBoard board = new(string.Join('/', Enumerable.Repeat(new string('*', 30), 30)));
            board.Hit(0, 0);
            left = board.Session.GetEntityCount(EntityIndex.BOMB_PIECE);
        }
    }

    [TestCase("[*]3", "[*]2", "[*]2")]
    [TestCase("[@]3", "[@]2", "[@]")]
    public void An_ability_counts_once_and_a_match_as_the_piece_takes_it(string piece, string afterLine, string afterMatch)
    {
        TestBoard line = new($". . ./{piece} . ./. . .");
        line.Use(new RemoveLineAbility(LineDirection.VERTICAL, includeCenter: true), line[0, 0]);
        Assert.That(line.ToString(), Does.Contain(afterLine + " "));

        TestBoard match = new($". . ./{piece} . a/a a b");
        match.Swap(2, 0, Direction.UP);
        Assert.That(match.ToString(), Does.Contain(afterMatch + " "));
    }

    [TestCase("*a", "a", true)]
    [TestCase("Xa", "?", true)]
    [TestCase("Ta", "b", false)]
    [TestCase("!a", "a", false)]
    [TestCase("!a", "!b", true)]
    [TestCase("a", "*a", false)]
    public void Counts_for_a_mission(string piece, string goal, bool counts)
    {
        var entity = new TestBoard(piece + " .")[0, 0].Piece!;
        var mission = goal == "?" ? new NormalPiece(ColorIndex.ALL) : new TestBoard(goal + " .")[0, 0].Piece!;
        Assert.That(entity.IsValidMission(null, mission), Is.EqualTo(counts));
    }

    [TestCase("-", true)]
    [TestCase("*", true)]
    [TestCase("X", true)]
    [TestCase("^", true)]
    [TestCase("T", false)]
    [TestCase("*a", false)]
    public void A_touch_sets_off_what_has_no_colour(string piece, bool goesOff) =>
        Assert.That(new TestBoard(piece + " a")[0, 0].CanSingleTouchActivation(), Is.EqualTo(goesOff));

    [TestCase(LineDirection.RANDOM, 1)]
    [TestCase(LineDirection.VERTICAL, 0)]
    [TestCase(LineDirection.ALL, 0)]
    public void A_line_piece_draws_an_open_direction_once(LineDirection direction, int draws)
    {
        var session = new TestBoard("ab").Session;
        var before = session.Random.ReferenceCount;
        LinePiece line = new(new(0), direction);
        for (var i = 0; i < 2; i++) line.OnCreateInGame(session);
        Assert.That(session.Random.ReferenceCount - before, Is.EqualTo(draws));
        Assert.That(line.LineDirection, draws == 0 ? Is.EqualTo(direction) : Is.AnyOf(LineDirection.HORIZONTAL, LineDirection.VERTICAL));
    }

    [Test]
    public void A_time_bomb_made_in_play_starts_with_the_count_of_the_level()
    {
        PlainGame game = new();
        game.GlobalSettings.Add(new TimeBombGlobalSetting(game) { Parameter = { CreationTimeCount = 8 } });
        TestBoard board = new("!a b", game: game);
        board.Use(new CreateEntityAbility(new TimeBombPiece(new(0), timeCount: 3)), board[1, 0]);
        Assert.That(board.Session.Tiles.Select(tile => ((TimeBombPiece)tile.Piece!).TimeCount), Is.EqualTo(new[] { 9, 8 }));
    }
}
