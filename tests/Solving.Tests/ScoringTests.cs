namespace Dovudaz.Tests;

/// <summary>What a move is worth: 10,000 for a wanted thing, 1,000 for what helps, 10 for a fruit.</summary>
public sealed class ScoringTests
{
    [TestCase("aab/__a", 9, 30_000, TestName = "Three wanted fruits")]
    [TestCase("ccb/__c", 9, 30, TestName = "Three others")]
    [TestCase("aab/__a", 3, 10_000_000, TestName = "The last three")]
    [TestCase("ccbc/__c_", 9, 1040, TestName = "Four others and the line that they make")]
    [TestCase("_ _ TREASURE/c c b/_ _ c", 9, 1020, TestName = "One of them below a dessert")]
    [TestCase("+ + +/c c b/_ _ c", 9, 30, TestName = "What falls in afterwards counts for nothing")]
    [TestCase("+ + +/a a b/_ _ a", 9, 30_000, TestName = "Nor is it wanted")]
    public void Scores_a_swap(string rows, int wanted, int expected)
    {
        var session = Board(rows, wanted).Session;
        var before = TextBoard.Print(session);
        var choices = SolverUtility.GetAvailableChoices(session, new GetScoreBySimulationStrategy(1), new DefaultWeightStrategy());
        Assert.That(choices[0].Score, Is.EqualTo(expected));
        Assert.That(TextBoard.Print(session), Is.EqualTo(before), "the level itself is not played");
    }

    [Test]
    public void A_hint_is_as_good_as_the_game_thinks()
    {
        var session = Board("aab/__a", 9).Session;
        var hint = session.Initializer.InteractionStrategy.CreateInteractionInfos(session, null).First();
        Assert.That(new GetScoreByHintStrategy().GetScore(hint, session, new DefaultWeightStrategy()), Is.EqualTo((hint.Priority, session)));
    }

    private static GameBoard Board(string rows, int wanted)
    {
        CustomDestroyEntityMission mission = new(new CustomNormalPiece(CustomColorIndex.RED)) { Parameter = { Goal = wanted } };
        return new(rows, missions: mission);
    }
}
