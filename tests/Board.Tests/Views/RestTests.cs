namespace Custom.Tests.Board;

[NonParallelizable]
public sealed class RestTests
{
    private const int Frames = 60;

    [Test]
    public void A_frame_at_rest_allocates_nothing()
    {
        using var level = new Level("+++++++++/% ^b ^c d e f a b c/" + string.Join('/', Enumerable.Repeat("abcdefabc/cdefabcde/efabcdefa", 3)));
        level.Settle();
        Assert.That(MeasureBytes(level.World, () => level.Step()), Is.Zero);
    }

    [Test]
    public void Nor_does_one_of_the_whole_page_while_the_player_thinks()
    {
        using var game = new PlayedGame();
        game.Open(9);
        game.UntilReady();
        Assert.That(MeasureBytes(game.World, () => game.Step(1)), Is.Zero);
    }

    private static long MeasureBytes(World world, Action step)
    {
        var painter = new Painter();
        Rest(3 * Frames);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Rest(Frames);
        return GC.GetAllocatedBytesForCurrentThread() - before;

        void Rest(int frames)
        {
            for (var frame = 0; frame < frames; frame++)
            {
                step();
                world.Drawing.Paint(painter);
            }
        }
    }
}
