namespace Dovudaz.Tests.Scores;

public sealed class NarrownessTests
{
    [TestCase(true, 5, 0.75f)]
    [TestCase(true, 0, 1f)]
    [TestCase(false, 0, 0f, TestName = "A loss without progress has narrowness 0")]
    public void Narrowness_of_wins_and_losses(bool isWin, int movesLeft, float expected)
    {
        TestBoard board = new("a #3/b c", missions: new DestroyEntityMission(new FixedBlockerPiece(1)) { Parameter = { Goal = 1 } });
        Assert.That(board.Session.ComputeNarrowness(isWin, movesLeft), Is.EqualTo(expected));
        Assert.That(board.Session.Clone().ComputeNarrowness(isWin, movesLeft), Is.EqualTo(expected));
    }

    [TestCase("#", "a #3/b #2", 2, 5, TestName = "Counts all hits still needed")]
    [TestCase("[#]", ". ./[#]3 .", 1, 3, TestName = "Counts a large entity once")]
    [TestCase("TREASURE", "a _/b _/TREASURE _/c _/d _", 3, 3 + 2 * 5, TestName = "Counts all rows for treasures that haven't appeared yet")]
    public void Remaining_work_of_a_goal(string symbol, string rows, int goal, int expected)
    {
        var entity = Legend.Rows.First(row => row.Symbol == symbol).Template.Clone();
        TestBoard board = new(rows, missions: new DestroyEntityMission(entity) { Parameter = { Goal = goal } });
        Assert.That(new NarrownessCalculator(board.Session).CalculateMissionScore(), Is.EqualTo(expected));
    }
}
