namespace Dovudaz.Tests.Entities;

/// <summary>Effects of special pieces, measured by the damage to the boxes around them.</summary>
public sealed class SpecialPieceTests
{
    [TestCase("#3 #3 #3/#3 -a #3/#3 #3 #3", "#3 #3 #3/#2 . #2/#3 #3 #3", TestName = "A line piece clears its row")]
    [TestCase("#3 #3 #3/#3 Xa #3/#3 #3 #3", "#2 #3 #2/#3 . #3/#2 #3 #2", TestName = "A cross piece clears its diagonals")]
    [TestCase("#3 #3 #3/#3 Ta #3/#3 #3 #3", "#3 #2 #3/#2 . #2/#3 #2 #3", TestName = "A short cross clears the adjacent tiles")]
    [TestCase("#3 #3 #3/#3 #* #3/#3 #3 #3", "#2 #2 #2/#2 . #2/#2 #2 #2", TestName = "A square explosion clears all tiles around it")]
    [TestCase("#3 #3 #3/#3 #*2 #3/#3 #3 #3", "#3 #3 #3/#3 #* #3/#3 #3 #3", TestName = "A damaged square explosion doesn't explode yet")]
    [TestCase("#3 #3 #3/#3 #X #3/#3 #3 #3", "#2 #3 #2/#3 . #3/#2 #3 #2", TestName = "A cross explosion clears the diagonals")]
    [TestCase("#3 . . #3/#3 [*] . #3/#3 #3 #3 #3", "#2 . . #2/#2 . . #2/#2 #2 #2 #2", TestName = "A large piece hits the whole board")]
    [TestCase("#3 . . #3/#3 [@] . #3/#3 #3 #3 #3", "#..#/#..#/####", TestName = "A spinning piece hits the tiles around it twice")]
    public void Destroyed_piece_runs_its_ability(string rows, string expected)
    {
        TestBoard board = new(rows);
        board.Hit(1, 1);
        Assert.That(board.ToString(), Is.EqualTo(expected));
    }

    [Test]
    public void Long_chain_reaction_does_not_overflow_the_stack()
    {
        var remaining = -1;
        Thread thread = new(Play, maxStackSize: 256 * 1024);
        thread.Start();
        thread.Join();
        Assert.That(remaining, Is.Zero);

        void Play()
        {
            TestBoard board = new(string.Join('/', Enumerable.Repeat(new string('*', 30), 30)));
            board.Hit(0, 0);
            remaining = board.Session.GetEntityCount(EntityIndex.BOMB_PIECE);
        }
    }

    [TestCase("[*]3", "[*]2", "[*]2")]
    [TestCase("[@]3", "[@]2", "[@]")]
    public void Ability_counts_once_and_a_match_depends_on_the_piece(string piece, string afterLine, string afterMatch)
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
    public void Special_piece_counts_for_missions_of_its_color(string piece, string goal, bool counts)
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
    public void Special_pieces_without_a_color_are_activated_by_a_touch(string piece, bool isActivated) =>
        Assert.That(new TestBoard(piece + " a")[0, 0].CanSingleTouchActivation(), Is.EqualTo(isActivated));

    [TestCase(LineDirection.RANDOM, 1)]
    [TestCase(LineDirection.VERTICAL, 0)]
    [TestCase(LineDirection.ALL, 0)]
    public void Line_piece_draws_a_random_direction_only_once(LineDirection direction, int draws)
    {
        var session = new TestBoard("ab").Session;
        var before = session.Random.ReferenceCount;
        LinePiece line = new(new(0), direction);
        for (var i = 0; i < 2; i++) line.OnCreateInGame(session);
        Assert.That(session.Random.ReferenceCount - before, Is.EqualTo(draws));
        Assert.That(line.LineDirection, draws == 0 ? Is.EqualTo(direction) : Is.AnyOf(LineDirection.HORIZONTAL, LineDirection.VERTICAL));
    }

    [Test]
    public void New_time_bomb_starts_with_the_countdown_of_the_level()
    {
        PlainGame game = new();
        game.GlobalSettings.Add(new TimeBombGlobalSetting(game) { Parameter = { CreationTimeCount = 8 } });
        TestBoard board = new("!a b", game: game);
        board.Use(new CreateEntityAbility(new TimeBombPiece(new(0), timeCount: 3)), board[1, 0]);
        Assert.That(board.Session.Tiles.Select(tile => ((TimeBombPiece)tile.Piece!).TimeCount), Is.EqualTo(new[] { 9, 8 }));
    }
}
