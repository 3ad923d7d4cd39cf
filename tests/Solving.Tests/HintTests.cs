namespace Dovudaz.Tests;

public sealed class HintTests
{
    // Of two moves that are alike the one that brings what is missing.
    [TestCase("+ + + + + +/a a c b b d/d e a e d b", "a", 2)]
    [TestCase("+ + + + + +/a a c b b d/d e a e d b", "b", 5)]
    public void Knows_the_goals(string board, string fruit, int column)
    {
        var session = new GameBoard(board, missions: Collect(fruit[0] - 'a', 3)).Session;
        Assert.That(Hint.Find(session)!.InputTiles.Select(tile => tile.X), Has.All.EqualTo(column));
    }

    [TestCase(0, false)]
    [TestCase(1, true)]
    public void Wastes_no_rainbow_on_a_fruit_that_is_done(int missing, bool isTaken)
    {
        var session = new GameBoard("+ + + + +/% a e b b/c d e d c/d c d c b", missions: [Collect(0, missing), Collect(1, 9)]).Session;
        Assert.That(Hint.Find(session) is MergeCondition, Is.EqualTo(isTaken));
    }

    // The first yellow one meets two others when the red one below it goes; but to lift it down does the same.
    [Test]
    public void Keeps_a_rainbow_where_a_plain_match_brings_as_much()
    {
        var session = new GameBoard("+ + + + + +/b c d % a c/a b b e c d", missions: [Collect(1, 9)]).Session;
        Assert.That(Hint.Find(session), Is.Not.InstanceOf<MergeCondition>());
    }

    private static DestroyEntityMission Collect(int color, int count) => new(new NormalPiece(new(color))) { Parameter = { Goal = count } };
}
