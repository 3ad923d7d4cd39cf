namespace Custom.Tests;

[NonParallelizable]
public sealed class RandomPlayTests
{
    [Test]
    public void Every_board_settles() => RandomLevels.AssertSettle(() => new(), count: 500);
}
