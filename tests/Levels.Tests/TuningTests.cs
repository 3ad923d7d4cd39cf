namespace Coppermere.Levels.Tests;

/// <summary>What is fair, and what is found for levels that aren't.</summary>
public sealed class TuningTests
{
    private static readonly Place Hurdle = new(65, 80, Careless: 0);

    [Test]
    public void Marks_of_stars_are_fair_even_where_slow_wins_bring_more_points()
    {
        var won = Enumerable.Range(0, 40).Select(left => Win(left: left % 10, score: 20_000 - left % 10 * 500)).ToArray();
        Assert.That(StarMarks.Judge(won, [8000, 16_000, 20_000], spare: 0), Has.Member("more stars for slow wins"));
        Assert.That(StarMarks.Judge(won, StarMarks.Find(won), spare: 0), Is.Empty);
    }

    [TestCase(50, 3, "too hard")]
    [TestCase(70, 3, null)]
    [TestCase(95, 3, "too easy")]
    [TestCase(70, 12, "plays itself: half of the moves are left")]
    public void A_level_fits_its_place(int wonOf100, int left, string? fault)
    {
        var games = new Series("none",
            [.. Enumerable.Range(0, 100).Select(game => game < wonOf100 ? Win(left, 10_000) : Win(0, 0) with { IsWon = false })], Seconds: 0);
        Assert.That(Hurdle.Judge(games, spare: 0).SingleOrDefault(), Is.EqualTo(fault));
    }

    private static Game Win(int left, int score) => new(IsWon: true, IsStuck: false, Moves: 20, left, score, Stars: 0, Cascades: 0, Shuffles: 0);
}
