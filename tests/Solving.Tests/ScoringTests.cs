namespace Dovudaz.Tests;

/// <summary>What a move is worth: 10,000 for a wanted thing, 1,000 for what helps, 10 for a fruit.</summary>
public sealed class ScoringTests
{
    [TestCase("aab/__a", 9, 30_000, TestName = "Three wanted fruits")]
    [TestCase("ccb/__c", 9, 30, TestName = "Three others")]
    [TestCase("aab/__a", 3, 10_000_000, TestName = "The last three")]
    [TestCase("ccbc/__c_", 9, 1040, TestName = "Four others and the line that they make")]
    [TestCase("_ _ TREASURE/c c b/_ _ c", 9, 1020, TestName = "One of them below a dessert")]
    [TestCase("c c TREASURE c b GOALa", 9, 3030, TestName = "A dessert on its way back to its gate")]
    [TestCase("+ + +/c c b/_ _ c", 9, 30, TestName = "What falls in afterwards counts for nothing")]
    [TestCase("+ + +/a a b/_ _ a", 9, 30_000, TestName = "Nor is it wanted")]
    public void Scores_a_swap(string rows, int wanted, int expected)
    {
        var board = Board(rows, wanted);
        var before = TextBoard.Print(board.Session);
        Assert.That(BestScore(board), Is.EqualTo(expected));
        Assert.That(TextBoard.Print(board.Session), Is.EqualTo(before), "the level itself is not played");
    }

    [Test]
    public void What_a_goal_asks_for_counts_from_the_moment_it_lies_on_the_board()
    {
        var lines = new DestroyEntityMission(new LinePiece(CustomColorIndex.GREEN, LineDirection.RANDOM)) { Parameter = { Goal = 9 } };
        Assert.That(BestScore(new GameBoard("ccbc/__c_", missions: lines)), Is.EqualTo(1040 + 5000));
    }

    [Test]
    public void A_jar_is_worth_as_much_as_falls_into_it()
    {
        var jars = new DestroyEntityMission(new FillColorPiece(CustomColorIndex.RED)) { Parameter = { Goal = 1 } };
        Assert.That(BestScore(new GameBoard("a _ _/b b c/FILLERa _ b", missions: jars)), Is.EqualTo(30 + 10_000));
    }

    [Test]
    public void Special_pieces_are_brought_together_for_a_goal_that_asks_for_it()
    {
        var pairs = new MergeSpecialPieceMission(new RainbowPiece(), new RainbowPiece()) { Parameter = { Goal = 2 } };
        Assert.That(BestScore(new GameBoard("%%a/bcb", missions: pairs)), Is.GreaterThan(10_000));
    }

    [Test]
    public void A_hint_is_as_good_as_the_game_thinks()
    {
        var session = Board("aab/__a", 9).Session;
        var hint = session.Initializer.InteractionStrategy.CreateInteractionInfos(session, null).First();
        Assert.That(new GetScoreByHintStrategy().GetScore(hint, session, new DefaultWeightStrategy()), Is.EqualTo((hint.Priority, session)));
    }

    [TestCase("aab_ccd/__a___c", new[] { 3, 1 }, TestName = "A wanted colour is seen before another")]
    [TestCase("%ab_ccd/______c", new[] { 100, 1 }, TestName = "A rainbow beside a wanted fruit is seen first")]
    [TestCase("%%_ccd/_____c", new[] { 1, 0 }, TestName = "Two rainbows are not brought together")]
    public void Sees_at_a_glance_what_serves_a_goal(string rows, int[] expected)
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
