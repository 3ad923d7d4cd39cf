namespace Coppermere.Stage.Tests;

public sealed class ParticleEmitterTests
{
    private static readonly ParticleStyle Plain = new(1, Growth.Steady, 0.8f);

    [TestCase(30, 1)] // emits all particles at once
    [TestCase(0, 0.5f)] // emits particles one after another, for half a second
    public void An_effect_ends_and_restarts_when_it_is_enabled_again(int count, float lastLife)
    {
        using var world = new World();
        var group = new ParticleGroup(Plain, [world.Pictures.Placeholder], [Color.White])
        {
            Count = count, Rate = count > 0 ? 0 : 60, Seconds = 0.5f, Delay = 0.1f, Life = (lastLife, lastLife), Size = (10, 5),
        };
        var thing = new Thing("effect", new ParticleEmitter(group));
        world.Scenes.Persistent.Root.Add(thing);
        for (var pass = 0; pass < 2; pass++)
        {
            for (var i = 0; i < 30; i++) world.Step();
            Assert.That(Quads(world), Is.InRange(20, 30));
            for (var i = 0; i < 60; i++) world.Step();
            Assert.That((Quads(world), thing.Find<ParticleEmitter>()!.HasEnded), Is.EqualTo((0, true)));
            thing.Active = false;
            thing.Active = true;
        }
    }

    [Test]
    public void Only_trails_stay_behind_when_the_effect_moves()
    {
        using var world = new World();
        var still = new ParticleGroup(Plain, [world.Pictures.Placeholder], [Color.White])
        {
            Count = 1, Life = (9, 9), Size = (10, 10), Heading = Heading.Nowhere,
        };
        var thing = new Thing("effect", new ParticleEmitter(still, still with { StaysBehind = true }));
        world.Scenes.Persistent.Root.Add(thing);
        Assert.That(Quads(world), Is.EqualTo(2), "visible at once, even if emitted late in the frame");
        thing.Position = new(3, 0);
        world.Step();
        var painter = new Painter();
        world.Drawing.Paint(painter);
        Assert.That((painter.Corners[0].Place - painter.Corners[4].Place).X, Is.EqualTo(3).Within(0.1f));
    }

    private static int Quads(World world)
    {
        var painter = new Painter();
        world.Drawing.Paint(painter);
        return painter.Corners.Length / 4;
    }
}
