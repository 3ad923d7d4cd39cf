using VelModule.Utility;

namespace Coppermere.Foundation.Tests;

public sealed class ChanceTests
{
    [Test]
    public void A_bucket_is_never_negative()
    {
        Assert.That(UserUniqueIndex.IndexOf([0, 0, 0, 0x80], 100), Is.EqualTo(48)); // bytes of -2147483648
        Assert.That(UserUniqueIndex.IndexOf([0xFF, 0xFF, 0xFF, 0xFF], 100), Is.EqualTo(1)); // bytes of -1
        Assert.That(UserUniqueIndex.GetUniqueIndex("abc", 1000), Is.EqualTo(184)); // the hash of "abc" begins with the bytes 90 01 50 98
    }

    [Test]
    public void Normally_distributed_number_stays_within_its_bounds()
    {
        for (var i = 0; i < 1000; i++)
            Assert.That(GaussianRandom.NextClamped(5, 3, 4, 6), Is.GreaterThan(4).And.LessThan(6));
        Assert.That(GaussianRandom.NextClamped(0, 0.001, 5, 6), Is.Zero);
    }

    [Test]
    public void Items_are_drawn_in_proportion_to_their_weights()
    {
        var random = new SeededRandom(1);
        var draws = Enumerable.Range(0, 4000)
            .Select(_ => ProbabilityCalculator.Calculate([(0, 'a'), (3, 'b'), (1, 'c')], random))
            .CountBy(item => item).ToDictionary();

        Assert.That(draws.Keys, Is.EquivalentTo("bc"));
        Assert.That(draws['b'], Is.EqualTo(3000).Within(100));
        Assert.That(ProbabilityCalculator.Calculate([(0, 'a'), (0, 'b')], random), Is.EqualTo('a'));
        Assert.That(ProbabilityCalculator.Calculate<string>([], random), Is.Null);
    }
}
