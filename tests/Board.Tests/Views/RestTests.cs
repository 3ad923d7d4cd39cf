namespace Custom.Tests.Board;

[NonParallelizable]
public sealed class RestTests
{
    [Test]
    public void A_frame_at_rest_allocates_nothing()
    {
        using var level = new Level("+++++++++/% ^b ^c d e f a b c/" + string.Join('/', Enumerable.Repeat("abcdefabc/cdefabcde/efabcdefa", 3)));
        level.Settle();
        Assert.That(level.MeasureBytesAtRest(), Is.Zero);
    }
}
