namespace Custom.Tests.Board;

[NonParallelizable]
public sealed class RestTests
{
    [Test]
    public void A_frame_at_rest_allocates_nothing()
    {
        using var level = new Level("+++++++++/% ^b ^c d e f a b c/" + string.Join('/', Enumerable.Repeat("abcdefabc/cdefabcde/efabcdefa", 3)));
        level.Settle();
        var painter = new Painter();
        Rest(120);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Rest(60);

        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);

        void Rest(int frames)
        {
            for (var frame = 0; frame < frames; frame++)
            {
                level.Step();
                level.World.Drawing.Paint(painter);
            }
        }
    }
}
