namespace Dovudaz.Tests;

public sealed class HintTests
{
    // Of two similar moves, the hint is the one that helps the open goal.
    [TestCase("+ + + + + +/a a c b b d/d e a e d b", "a", 2)]
    [TestCase("+ + + + + +/a a c b b d/d e a e d b", "b", 5)]
    public void Hint_helps_the_open_goal(string board, string fruit, int column)
    {
        var session = new GameBoard(board, missions: Collect(fruit[0] - 'a', 3)).Session;
        Assert.That(Hint.Find(session)!.InputTiles.Select(tile => tile.X), Has.All.EqualTo(column));
    }

    [TestCase(0, false)]
    [TestCase(1, true)]
    public void Hint_does_not_use_a_rainbow_for_a_completed_goal(int missing, bool usesRainbow)
    {
        var session = new GameBoard("+ + + + +/% a e b b/c d e d c/d c d c b", missions: [Collect(0, missing), Collect(1, 9)]).Session;
        Assert.That(Hint.Find(session) is MergeCondition, Is.EqualTo(usesRainbow));
    }

    // Using the rainbow on red lets the first yellow fruit fall next to two others, but a plain swap does the same.
    [Test]
    public void Hint_prefers_a_plain_match_that_does_as_much_as_a_rainbow()
    {
        var session = new GameBoard("+ + + + + +/b c d % a c/a b b e c d", missions: [Collect(1, 9)]).Session;
        Assert.That(Hint.Find(session), Is.Not.InstanceOf<MergeCondition>());
    }

    private static DestroyEntityMission Collect(int color, int count) => new(new NormalPiece(new(color))) { Parameter = { Goal = count } };
}
