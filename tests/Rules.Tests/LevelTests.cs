namespace Custom.Tests;

/// <summary>Start, course and end of a level, and the events that it sends.</summary>
public sealed class LevelTests
{
    [TestCase(3, 9, 0)]
    [TestCase(4, 1, 20)]
    [TestCase(5, 1, 50)]
    [TestCase(4, 2, 40)]
    [TestCase(6, 3, 270)]
    [TestCase(2, 1, 0)]
    public void Only_matches_of_more_than_three_have_an_extra_score(int count, int combo, int expected) =>
        Assert.That(new CustomPlayGameController(new CustomGameInitializer()).CalculateMatchScore(count, combo), Is.EqualTo(expected));

    [Test]
    public void Level_is_won_as_soon_as_the_last_goal_is_reached()
    {
        GameBoard board = new("a a b _ !d/_ _ a _ c", missions: GameBoard.Collect(3));
        board[4, 1].GetEntity<TimeBombPiece>()!.TimeCount = 1;
        board.Swap(2, 0, Direction.UP);
        Assert.That(board.Session.GetCurrentStateIndex(), Is.EqualTo(GameStateIndex.SUCCESS));
        Assert.That(board[4, 1].GetEntity<TimeBombPiece>()!.TimeCount, Is.EqualTo(1));
    }

    [TestCase("#", GameStateIndex.SUCCESS, 1)]
    [TestCase("ROOT", GameStateIndex.READY, 0, Description = "a jelly maker creates new jelly at the end of the turn")]
    public void Level_is_won_unless_the_end_of_the_turn_undoes_a_goal(string corner, GameStateIndex state, int events)
    {
        CustomDestroyEntityMission red = new(new CustomNormalPiece(CustomColorIndex.RED)) { Parameter = { Goal = 3 } };
        GameBoard board = new($"b b e b f/{corner} d c e d/d a f a a", missions: [red, new EliminateEntityMission(new GrowPiece(1, maxDurability: 3))]);
        Listener listener = new();
        board.Session.SubjectManager.SubscribeSubjectSpecific<IGoalsMetEvent>(listener);
        Belts.Lay(0, 0, board[0, 0], board[1, 0], board[2, 0]); // at the end of the turn, the belt lines up three red fruits, which meets the first goal
        board.Swap(2, 2, Direction.RIGHT);
        Assert.That((red.GetRemainCount(board.Session), board.Session.GetCurrentStateIndex(), listener.Events.Count), Is.EqualTo((0, state, events)));
    }

    [Test]
    public void Listeners_get_the_events_of_the_level()
    {
        GameBoard board = new("abcab/%%bca", moves: 7, missions: GameBoard.Collect(99));
        Listener listener = new();
        board.Session.SubjectManager.SubscribeSubjects(listener);
        board.Swap(0, 0, Direction.RIGHT);
        board.Session.ContinueGame(5);
        Assert.That(listener.Events.Distinct(), Is.EqualTo(new[] { "two rainbows", "RAINBOW_PIECE", "NORMAL_PIECE", "continue 5" }));
    }

    [Test]
    public void Last_moves_are_reported_only_after_a_move()
    {
        GameBoard board = new("++++/cdcd/aead/eacf", moves: 6);
        Listener listener = new();
        board.Session.SubjectManager.SubscribeSubjectSpecific<ILastMovesEvent>(listener);
        board.Swap(1, 0, Direction.UP);
        Assert.That(listener.Events, Is.EqualTo(new[] { "last 5" }));
        board.Swap(0, 0, Direction.RIGHT); // reverted, because it makes no match
        board.Hit(0, 0);
        Assert.That(board.Session.GetAllowedMove(), Is.EqualTo(5), "neither the reverted swap nor the hammer costs a move");
        board.Session.SetAllowedMove(0);
        board.Session.ContinueGame(5);
        Assert.That(board.Session.Settle() && listener.Events.Count == 1);
    }

    [TestCase(BoosterIndex.START_WITH_LINE_PIECE, 2)]
    [TestCase(BoosterIndex.START_WITH_RAINBOW_PIECE, 1)]
    [TestCase(BoosterIndex.START_WITH_LINE_AND_BOMB_PIECE, 2)]
    [TestCase(BoosterIndex.DOUBLE_FLYER, 0)]
    public void Boosters_are_on_the_board_before_the_first_move(BoosterIndex booster, int expected)
    {
        var session = new GameBoard("abcabc/bcabca/acbacb", boosters: [booster]).Session;
        Assert.That(session.Tiles.Count(tile => tile.Piece is not NormalPiece), Is.EqualTo(expected));
        Assert.That(session.Tiles.Exists(tile => tile.GetColor() == ColorIndex.RANDOM), Is.False);
        Assert.That(session.Initializer.FlyCount, Is.EqualTo(booster == BoosterIndex.DOUBLE_FLYER ? 2 : 1));
    }

    [Test]
    public void Level_is_not_won_if_falling_fruits_create_the_cleared_piece_again()
    {
        GameBoard board = new("c e b c e/e c a e c/b b a b c/c e d e f/e c -a f e",
            missions: new EliminateEntityMission(new CustomLinePiece(ColorIndex.ALL, LineDirection.ALL)));
        Listener listener = new();
        board.Session.SubjectManager.SubscribeSubjects(listener);
        board.Swap(2, 0, Direction.UP);
        Assert.That((board.Session.IsMissionCompleted(), listener.Events.Contains("won")), Is.EqualTo((false, false)), $"{board}");
    }

    [Test]
    public void Collected_fruits_are_marked_for_their_goal()
    {
        CustomDestroyEntityMission goal = new(new CustomNormalPiece(CustomColorIndex.RED)) { Parameter = { Goal = 2 } };
        GameBoard board = new("aab/__a", missions: [goal, GameBoard.Collect(9)]);
        var fruits = board.Session.Tiles.Select(tile => tile.Piece).OfType<CustomNormalPiece>().Where(fruit => fruit.Color.Value == 0).ToList();
        board.Swap(2, 0, Direction.UP);
        Assert.That(fruits.Select(fruit => fruit.MissionAchieved), Is.All.True);
        Assert.That(new CustomNormalPiece(CustomColorIndex.RED).MissionAchieved, Is.False);
    }

    private sealed class Listener : ICollectEvent, IDoubleRainbowEvent, IContinueEvent, ILastMovesEvent, IGoalsMetEvent
    {
        public List<string> Events { get; } = [];

        public void OnCollect(Entity entity) => Events.Add($"{entity.Index}");

        public void OnDoubleRainbow() => Events.Add("two rainbows");

        public void OnContinue(int addedMoves) => Events.Add($"continue {addedMoves}");

        public void OnLastMoves(int moves) => Events.Add($"last {moves}");

        public void OnGoalsMet() => Events.Add("won");
    }
}
