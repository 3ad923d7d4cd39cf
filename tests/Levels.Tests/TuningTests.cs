namespace Coppermere.Levels.Tests;

/// <summary>Checks for difficulty and for the scores of stars.</summary>
public sealed class TuningTests
{
    private static readonly Place Hurdle = new(65, 80, Careless: 0);

    [Test]
    public void Scores_for_stars_are_fair_even_if_slow_wins_have_more_points()
    {
        var won = Enumerable.Range(0, 40).Select(left => Win(left: left % 10, score: 20_000 - left % 10 * 500)).ToArray();
        Assert.That(StarMarks.Judge(won, [8000, 16_000, 20_000], spare: 0), Has.Member("more stars for slow wins"));
        Assert.That(StarMarks.Judge(won, StarMarks.Find(won), spare: 0), Is.Empty);
    }

    [TestCase(50, 3, "too hard")]
    [TestCase(70, 3, null)]
    [TestCase(95, 3, "too easy")]
    [TestCase(70, 12, "plays itself: half of the moves are left")]
    public void Difficulty_is_compared_with_the_place_on_the_road(int wonOf100, int left, string? fault)
    {
        var games = new Series("none",
            [.. Enumerable.Range(0, 100).Select(game => game < wonOf100 ? Win(left, 10_000) : Win(0, 0) with { IsWon = false })], Seconds: 0);
        Assert.That(Hurdle.Judge(games, spare: 0).SingleOrDefault(), Is.EqualTo(fault));
    }

    private static Game Win(int left, int score) => new(IsWon: true, IsStuck: false, Moves: 20, left, score, Stars: 0, Cascades: 0, Shuffles: 0);
}
