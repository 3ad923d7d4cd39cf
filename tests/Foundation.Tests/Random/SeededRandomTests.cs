using VelModule.Utility;

namespace Coppermere.Foundation.Tests;

public sealed class SeededRandomTests
{
    [TestCase(0)]
    [TestCase(1)]
    [TestCase(-12345)]
    [TestCase(161803398)]
    [TestCase(int.MaxValue)]
    [TestCase(int.MinValue)]
    public void Numbers_match_those_of_the_platform(int seed)
    {
        var ours = new SeededRandom(seed);
        var platform = new Random(seed);
        for (var i = 0; i < 500; i++) Assert.That(Draw(ours), Is.EqualTo(Draw(platform)), $"round {i}");
    }

    [Test]
    public void Copy_continues_independently_with_the_same_numbers()
    {
        var source = new SeededRandom(7);
        for (var i = 0; i < 30; i++) source.Next();

        var copy = source.DeepClone();
        var fromCopy = Enumerable.Range(0, 100).Select(_ => copy.Next()).ToArray();

        Assert.That(Enumerable.Range(0, 100).Select(_ => source.Next()), Is.EqualTo(fromCopy));
    }

    private static object[] Draw(Random random)
    {
        var bytes = new byte[3];
        random.NextBytes(bytes);
        int[] cards = [1, 2, 3, 4, 5, 6];
        random.Shuffle(cards);
        return
        [
            random.Next(), random.Next(10), random.Next(-5, 5), random.Next(int.MinValue, int.MaxValue),
            random.NextDouble(), random.NextSingle(), random.NextInt64(), random.NextInt64(5, 1L << 40), bytes, cards,
        ];
    }
}
