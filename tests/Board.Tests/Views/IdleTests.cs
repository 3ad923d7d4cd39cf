namespace Custom.Tests.Board;

[NonParallelizable]
public sealed class IdleTests
{
    [Test]
    public void Idle_frames_allocate_no_memory()
    {
        using var level = new Level("+++++++++/% ^b ^c d e f a b c/" + string.Join('/', Enumerable.Repeat("abcdefabc/cdefabcde/efabcdefa", 3)));
        level.Settle();
        Assert.That(level.MeasureBytesAtRest(), Is.Zero);
    }
}
