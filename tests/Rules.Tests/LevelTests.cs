namespace Custom.Tests;

/// <summary>How a level of this game begins, goes on and ends, and who hears of it.</summary>
public sealed class LevelTests
{
    [TestCase(3, 9, 0)]
    [TestCase(4, 1, 20)]
    [TestCase(5, 1, 50)]
    [TestCase(4, 2, 40)]
    [TestCase(6, 3, 270)]
    [TestCase(2, 1, 0)]
    public void A_large_match_is_worth_more_than_its_pieces(int count, int combo, int expected) =>
        Assert.That(new CustomPlayGameController(new CustomGameInitializer()).CalculateMatchScore(count, combo), Is.EqualTo(expected));

    [Test]
    public void The_last_goal_wins_before_the_turn_ends()
    {
        GameBoard board = new("a a b _ !d/_ _ a _ c", missions: GameBoard.Collect(3));
        board[4, 1].GetEntity<TimeBombPiece>()!.TimeCount = 1;
        board.Swap(2, 0, Direction.UP);
        Assert.That(board.Session.GetCurrentStateIndex(), Is.EqualTo(GameStateIndex.SUCCESS));
        Assert.That(board[4, 1].GetEntity<TimeBombPiece>()!.TimeCount, Is.EqualTo(1));
    }

    [TestCase("#", GameStateIndex.SUCCESS, 1)]
    [TestCase("ROOT", GameStateIndex.READY, 0, Description = "it makes new jelly when the belt has turned")]
    public void A_level_is_won_when_nothing_takes_it_back(string corner, GameStateIndex state, int told)
    {
        CustomDestroyEntityMission red = new(new CustomNormalPiece(CustomColorIndex.RED)) { Parameter = { Goal = 3 } };
        GameBoard board = new($"b b e b f/{corner} d c e d/d a f a a", missions: [red, new EliminateEntityMission(new GrowPiece(1, maxDurability: 3))]);
        Listener listener = new();
        board.Session.SubjectManager.SubscribeSubjectSpecific<IGoalsMetEvent>(listener);
        Belts.Lay(0, 0, board[0, 0], board[1, 0], board[2, 0]); // brings the fruits together
        board.Swap(2, 2, Direction.RIGHT);
        Assert.That((red.GetRemainCount(board.Session), board.Session.GetCurrentStateIndex(), listener.Heard.Count), Is.EqualTo((0, state, told)));
    }

    [Test]
    public void Observers_hear_what_counts_outside_the_board()
    {
        GameBoard board = new("abcab/%%bca", moves: 7, missions: GameBoard.Collect(99));
        Listener listener = new();
        board.Session.SubjectManager.SubscribeSubjects(listener);
        board.Swap(0, 0, Direction.RIGHT);
        board.Session.ContinueGame(5);
        Assert.That(listener.Heard.Distinct(), Is.EqualTo(new[] { "two rainbows", "RAINBOW_PIECE", "NORMAL_PIECE", "continue 5" }));
    }

    [Test]
    public void The_last_moves_are_told_after_the_move_that_leaves_them_and_not_as_a_gift()
    {
        GameBoard board = new("++++/cdcd/aead/eacf", moves: 6);
        Listener listener = new();
        board.Session.SubjectManager.SubscribeSubjectSpecific<ILastMovesEvent>(listener);
        board.Swap(1, 0, Direction.UP);
        Assert.That(listener.Heard, Is.EqualTo(new[] { "last 5" }));
        board.Hit(0, 0);
        board.Session.SetAllowedMove(0);
        board.Session.ContinueGame(5);
        Assert.That(board.Session.Settle() && listener.Heard.Count == 1);
    }

    [TestCase(BoosterIndex.START_WITH_LINE_PIECE, 2)]
    [TestCase(BoosterIndex.START_WITH_RAINBOW_PIECE, 1)]
    [TestCase(BoosterIndex.START_WITH_LINE_AND_BOMB_PIECE, 2)]
    [TestCase(BoosterIndex.DOUBLE_FLYER, 0)]
    public void Boosters_lie_there_before_the_first_move(BoosterIndex booster, int expected)
    {
        var session = new GameBoard("abcabc/bcabca/acbacb", boosters: [booster]).Session;
        Assert.That(session.Tiles.Count(tile => tile.Piece is not NormalPiece), Is.EqualTo(expected));
        Assert.That(session.Tiles.Exists(tile => tile.GetColor() == ColorIndex.RANDOM), Is.False);
        Assert.That(session.Initializer.FlyCount, Is.EqualTo(booster == BoosterIndex.DOUBLE_FLYER ? 2 : 1));
    }

    [Test]
    public void Nothing_is_won_by_clearing_away_what_the_falling_fruits_make_again()
    {
        GameBoard board = new("c e b c e/e c a e c/b b a b c/c e d e f/e c -a f e",
            missions: new EliminateEntityMission(new CustomLinePiece(ColorIndex.ALL, LineDirection.ALL)));
        Listener listener = new();
        board.Session.SubjectManager.SubscribeSubjects(listener);
        board.Swap(2, 0, Direction.UP);
        Assert.That((board.Session.IsMissionCompleted(), listener.Heard.Contains("won")), Is.EqualTo((false, false)), $"{board}");
    }

    [Test]
    public void A_collected_fruit_flies_and_the_others_burst()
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
        public List<string> Heard { get; } = [];

        public void OnCollect(Entity entity) => Heard.Add($"{entity.Index}");

        public void OnDoubleRainbow() => Heard.Add("two rainbows");

        public void OnContinue(int addedMoves) => Heard.Add($"continue {addedMoves}");

        public void OnLastMoves(int moves) => Heard.Add($"last {moves}");

        public void OnGoalsMet() => Heard.Add("won");
    }
}
