namespace Custom.Tests.Shell;

public sealed class LowMemoryHandlerTests : StageFixture
{
    [Test]
    public void Unused_objects_are_freed_at_most_once_a_minute()
    {
        World.Templates.Add("Star", () => new("any", new Sprite()));
        var used = Pool.GetItem("Star")!;
        var handler = new LowMemoryHandler();
        foreach (var (seconds, left) in ((float, int)[])[(59, 2), (2, 0), (30, 2), (31, 0)])
        {
            Pool.WarmUpItem("Star", 3);
            World.Step(seconds);
            handler.OnLowMemory();
            Step(2);
            Assert.That((Pool.GetPreparedItemCount("Star"), used.Exists()), Is.EqualTo((left, true)), $"{seconds} seconds later");
        }
    }
}
