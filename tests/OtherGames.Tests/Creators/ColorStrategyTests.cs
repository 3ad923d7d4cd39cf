namespace Dovudaz.Tests;

/// <summary>Alternative strategies for the colors of new pieces.</summary>
public sealed class ColorStrategyTests
{
    [Test]
    public void Creators_repeat_a_color_only_up_to_the_limit()
    {
        using Session session = new(rate: -1);
        TextBoard.Load(session, "+ .\n. .", missions: PlainGame.EndlessGoal());
        SameCreatorColorStrategy strategy = new(session, maxRepeatCount: 3, multiplier: 1e6f, decreaseRate: 1);
        strategy.OnStartNewTurn(session);
        var creator = session.GetTile(0, 1)!;
        var colors = Enumerable.Range(0, 30).Select(_ => strategy.CalculateRandomColor(session, creator, creator.Down!)).ToList();
        Assert.That(colors.Chunk(3).Select(group => group.Distinct().Count()), Is.All.EqualTo(1));
        Assert.That(colors.Distinct().Count(), Is.GreaterThan(1));
    }

    [TestCase("+ _ _ _/. # b b/_ _ _ _", "", TestName = "New piece gets any color if it can't make a move possible")]
    [TestCase("+ _ _/_ _ _/_ _ _", "", TestName = "New piece gets any color if it can't fall")]
    [TestCase("+ _ _/. b b", "b", TestName = "New piece gets the color that makes a match")]
    [TestCase("+ _ _ _/. c b b", "b", TestName = "New piece gets the color that makes a move possible")]
    public void New_pieces_get_a_color_that_avoids_a_shuffle(string rows, string expected)
    {
        using Session session = new(rate: -1);
        TextBoard.Load(session, rows.Replace('/', '\n'), missions: PlainGame.EndlessGoal());
        var creator = session.GetTile(0, session.Height - 1)!;
        var colors = Enumerable.Range(0, 50).Select(_ => new MinimizeShuffleCreatorColorStrategy()
            .CalculateRandomColor(session, creator, creator.Down!)).Distinct().ToList();
        if (expected == "") Assert.That(colors, Has.Count.GreaterThan(1));
        else Assert.That(colors, Is.EqualTo(new ColorIndex[] { new(expected[0] - 'a') }));
    }

    private sealed class Session(int rate) : PlayGameController(new PlainGame(), seed: 1)
    {
        public override int GetCascadingRate() => rate;
    }
}
