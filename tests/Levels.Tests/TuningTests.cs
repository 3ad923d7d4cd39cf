namespace Coppermere.Levels.Tests;

/// <summary>Tests how levels are judged by difficulty and by their scores for stars.</summary>
public sealed class TuningTests
{
    private static readonly Place Target = new(65, 80, Careless: 0);

    [Test]
    public void Scores_for_stars_are_fair_even_if_slow_wins_have_more_points()
    {
        var won = Enumerable.Range(0, 40).Select(game => Win(movesLeft: game % 10, score: 20_000 - game % 10 * 500)).ToArray();
        Assert.That(StarScores.Judge(won, [8000, 16_000, 20_000], tolerance: 0), Has.Member("slow wins get more stars than quick wins"));
        Assert.That(StarScores.Judge(won, StarScores.Find(won), tolerance: 0), Is.Empty);
    }

    [TestCase(50, 3, "too hard")]
    [TestCase(70, 3, null)]
    [TestCase(95, 3, "too easy")]
    [TestCase(70, 12, "wins by itself: half of the moves are left")]
    public void Difficulty_is_compared_with_the_place_on_the_road(int wonOf100, int movesLeft, string? fault)
    {
        var games = new Series("none",
            [.. Enumerable.Range(0, 100).Select(game => game < wonOf100 ? Win(movesLeft, 10_000) : Win(0, 0) with { IsWon = false })], Seconds: 0);
        Assert.That(Target.Judge(games, tolerance: 0).SingleOrDefault(), Is.EqualTo(fault));
    }

    private static Game Win(int movesLeft, int score) => new(IsWon: true, IsStuck: false, Moves: 20, movesLeft, score, Stars: 0, Cascades: 0, Shuffles: 0);
}
