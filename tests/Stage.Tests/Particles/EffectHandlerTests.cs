namespace Coppermere.Stage.Tests;

public sealed class EffectHandlerTests
{
    [Test]
    public void A_reused_effect_plays_its_full_time_after_an_early_end()
    {
        using var world = new World();
        world.Templates.Add("Glow", () => new("Glow", new EffectHandler(1)));
        EffectHandler.CreateEffect("Glow")!.DestroyEffect();
        for (var i = 0; i < 30; i++) world.Step();
        var effect = EffectHandler.CreateEffect("Glow")!;
        for (var i = 0; i < 45; i++) world.Step(); // beyond the time at which the first use would have ended
        Assert.That(effect.IsLive, Is.True);
        for (var i = 0; i < 20; i++) world.Step();
        Assert.That(effect.IsLive, Is.False);
    }
}
