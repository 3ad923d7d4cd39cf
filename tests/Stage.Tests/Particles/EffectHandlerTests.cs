namespace Coppermere.Stage.Tests;

public sealed class EffectHandlerTests
{
    [Test]
    public void One_that_was_ended_early_plays_its_whole_time_when_it_is_lent_again()
    {
        using var world = new World();
        world.Templates.Add("Glow", () => new("Glow", new EffectHandler(1)));
        EffectHandler.CreateEffect("Glow")!.DestroyEffect();
        for (var i = 0; i < 30; i++) world.Step();
        var effect = EffectHandler.CreateEffect("Glow")!;
        for (var i = 0; i < 45; i++) world.Step(); // the first use would have ended by now
        Assert.That(effect.IsLive, Is.True);
        for (var i = 0; i < 20; i++) world.Step();
        Assert.That(effect.IsLive, Is.False);
    }
}
