namespace Dovudaz.Tests;

/// <summary>Scores: 10,000 for a piece that a goal needs, 1,000 for something that helps, 10 for a fruit.</summary>
public sealed class ScoringTests
{
    [TestCase("aab/__a", 9, 30_000, TestName = "Three wanted fruits")]
    [TestCase("ccb/__c", 9, 30, TestName = "Three fruits that no goal needs")]
    [TestCase("aab/__a", 3, 10_000_000, TestName = "Three wanted fruits that complete the goal")]
    [TestCase("ccbc/__c_", 9, 1040, TestName = "Four fruits that no goal needs, and the line piece they create")]
    [TestCase("_ _ TREASURE/c c b/_ _ c", 9, 1020, TestName = "Match below a treasure")]
    [TestCase("c c TREASURE c b GOALa", 9, 3030, TestName = "Treasure that moves closer to its goal")]
    [TestCase("+ + +/c c b/_ _ c", 9, 30, TestName = "New fruits don't score")]
    [TestCase("+ + +/a a b/_ _ a", 9, 30_000, TestName = "New fruits don't count for the goal")]
    public void Swap_has_the_expected_score(string rows, int wanted, int expected)
    {
        var board = Board(rows, wanted);
        var before = TextBoard.Print(board.Session);
        Assert.That(BestScore(board), Is.EqualTo(expected));
        Assert.That(TextBoard.Print(board.Session), Is.EqualTo(before), "the level itself doesn't change");
    }

    [Test]
    public void New_piece_that_a_goal_needs_counts_before_it_is_collected()
    {
        var lines = new DestroyEntityMission(new LinePiece(CustomColorIndex.GREEN, LineDirection.RANDOM)) { Parameter = { Goal = 9 } };
        Assert.That(BestScore(new GameBoard("ccbc/__c_", missions: lines)), Is.EqualTo(1040 + 5000));
    }

    [Test]
    public void Jar_counts_the_pieces_that_fall_into_it()
    {
        var jars = new DestroyEntityMission(new FillColorPiece(CustomColorIndex.RED)) { Parameter = { Goal = 1 } };
        Assert.That(BestScore(new GameBoard("a _ _/b b c/FILLERa _ b", missions: jars)), Is.EqualTo(30 + 10_000));
    }

    [Test]
    public void Merging_special_pieces_scores_if_a_goal_asks_for_it()
    {
        var pairs = new MergeSpecialPieceMission(new RainbowPiece(), new RainbowPiece()) { Parameter = { Goal = 2 } };
        Assert.That(BestScore(new GameBoard("%%a/bcb", missions: pairs)), Is.GreaterThan(10_000));
    }

    [Test]
    public void Hint_strategy_uses_the_priority_of_the_move()
    {
        var session = Board("aab/__a", 9).Session;
        var hint = session.Initializer.InteractionStrategy.CreateInteractionInfos(session, null).First();
        Assert.That(new GetScoreByHintStrategy().GetScore(hint, session, new DefaultWeightStrategy()), Is.EqualTo((hint.Priority, session)));
    }

    [TestCase("aab_ccd/__a___c", new[] { 3, 1 }, TestName = "A wanted color scores more than another")]
    [TestCase("%ab_ccd/______c", new[] { 100, 1 }, TestName = "A rainbow next to a wanted fruit scores most")]
    [TestCase("%%_ccd/_____c", new[] { 1, 0 }, TestName = "Two rainbows are not merged")]
    public void Strategy_at_sight_prefers_moves_that_help_a_goal(string rows, int[] expected)
    {
        var choices = SolverUtility.GetAvailableChoices(Board(rows, wanted: 9).Session, new GetScoreAtSightStrategy(), new DefaultWeightStrategy());
        Assert.That(choices.Select(choice => choice.Score), Is.EqualTo(expected));
    }

    private static int BestScore(GameBoard board) =>
        SolverUtility.GetAvailableChoices(board.Session, new GetScoreBySimulationStrategy(1), new DefaultWeightStrategy())[0].Score;

    private static GameBoard Board(string rows, int wanted)
    {
        CustomDestroyEntityMission mission = new(new CustomNormalPiece(CustomColorIndex.RED)) { Parameter = { Goal = wanted } };
        return new(rows, missions: mission);
    }
}
