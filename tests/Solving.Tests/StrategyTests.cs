namespace Dovudaz.Tests;

public sealed class StrategyTests
{
    private static readonly SolverChoice[] Choices = [.. new[] { 5, 9, 9 }.Select((score, index) => new SolverChoice([index], score, null!))];

    [Test]
    public void Best_move_is_the_first_with_the_highest_score() =>
        Assert.That(new PickOnlyBestStrategy().Pick(Choices, Random.Shared), Is.EqualTo(new[] { 1 }));

    [TestCase(0, 0)]
    [TestCase(0.5f, 1)]
    [TestCase(1, 2)]
    [TestCase(3, 2)]
    public void Mean_decides_the_rank_of_the_picked_move(float mean, int expected) =>
        Assert.That(new PickStandardTableStrategy(mean, stdDeviation: 0).Pick(Choices, Random.Shared), Is.EqualTo(new[] { expected }));

    [TestCase(0, 120_000)]
    [TestCase(2, 80_000)]
    [TestCase(6, 10_000)]
    public void A_bomb_is_worth_more_the_sooner_it_explodes(int turns, float expected) =>
        Assert.That(new DefaultWeightStrategy().GetTimeBombScore(turns), Is.EqualTo(expected));
}
